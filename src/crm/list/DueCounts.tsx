/*
 * Draws a card with two counts, due today and overdue, each a button that reports its own type
 * through onOpen. It loads nothing and keeps no state: the caller brings the numbers and decides
 * what opening means.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Card } from '../../common/controls/Card';
import { SideBySide } from '../../common/controls/SideBySide';

interface Props {
  /** None until they are known. */
  today?: number;
  overdue?: number;
  onOpen: (type: 'today' | 'overdue') => void;
}

/** How many leads somebody has to talk with, and the way to them. */
export const DueCounts = ({ today, overdue, onOpen }: Props) => (
  <View style={[layout.column, styles.place]}>
    <Card>
      <SideBySide>
        <Count title="今日待跟进" count={today} onPress={() => onOpen('today')} />
        <Count title="逾期未跟进" count={overdue} late onPress={() => onOpen('overdue')} />
      </SideBySide>
    </Card>
  </View>
);

interface CountProps {
  title: string;
  count?: number;
  late?: boolean;
  onPress: () => void;
}
/**
 * An unknown count is drawn as a space, so that the figure keeps its line until the number comes,
 * while 0 is drawn as 0. Red needs both late and a count other than zero: overdue 3 is red,
 * overdue 0 is not.
 */
const Count = ({ title, count, late, onPress }: CountProps) => (
  <CustomButton hideShadowView hitSlop={12} onPress={onPress}>
    <View style={styles.caption}>
      <Text style={text.small}>{LocalizedString(title)}</Text>
      <Arrow />
    </View>
    <Text style={[text.figure, late && !!count && styles.late]}>{count ?? ' '}</Text>
  </CustomButton>
);

const styles = StyleSheet.create({
  place: { paddingTop: 8, marginBottom: -12 },
  caption: { marginBottom: 4, gap: 2, flexDirection: 'row', alignItems: 'center' },
  late: { color: color.red },
});
