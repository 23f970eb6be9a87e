/*
 * Draws inflow and outflow, each as a figure with its daily trend, and the net inflow below the
 * outflow. All of it comes from one part, which goes to PartCard together with the handlers.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Figure } from '../../common/controls/Figure';
import { shortYuanOf } from '../../common/DecimalUtils/yuanOf';
import type { FlowByDay } from '../AnalysisApi/flow';
import { PartCard } from '../frame/PartCard';
import type { Part } from '../frame/parts';
import { FigureWithTrend } from './FigureWithTrend';

/**
 * Only inks is used here; the other props are passed on as they are. Colours and series are
 * matched by position: y[0] with inks[0] came in, y[1] with inks[1] went out. Without a series the
 * figure stands without a trend.
 */
interface Props {
  part?: Part<FlowByDay>;
  retry: () => void;
  onPress: () => void;
  /** Of what came in, and of what went out. */
  inks: [string, string];
}

/** The money that came in and went out. */
export const FlowCard = ({ inks, ...card }: Props) => (
  <PartCard title="现金流分析" {...card}>
    {({ total_in, total_out, total_net, y = [] }) => (
      <View style={styles.lines}>
        <FigureWithTrend values={y[0]?.data} ink={inks[0]}>
          <Figure caption="总流入" value={shortYuanOf(total_in)} />
        </FigureWithTrend>
        <FigureWithTrend values={y[1]?.data} ink={inks[1]}>
          <Figure caption="总流出" value={shortYuanOf(total_out)} />
          <Text style={text.small}>
            {LocalizedString('净流入')} {shortYuanOf(total_net)}
          </Text>
        </FigureWithTrend>
      </View>
    )}
  </PartCard>
);

const styles = StyleSheet.create({ lines: { gap: 10 } });
