/*
 * Shows one of two rows, as `info.convertible` decides: a checkbox that offers points for a sum in
 * yuan, or a greyed line with the points there are. It holds no state: whether the box is ticked
 * comes from the owner, and the owner's handler is tied to the checkbox alone. A press on the
 * greyed line only brings up a toast with the points that are needed.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { PointConvertInfo } from '../StudentOrderApi/forming';

interface Props {
  info: PointConvertInfo;
  isUsed: boolean;
  onPress: () => void;
}

/** Lets points pay a part, or says how many it takes. */
export function PointsRow({ info, isUsed, onPress }: Props) {
  // Without these defaults a missing field would be read out as "undefined" in the sentences
  // below.
  const { point_name = '', convertible_point = 0, total_point = 0, setting_point = 0 } = info;
  const amount = yuanOf(info.extra?.convertible_amount);
  return (
    <Rows>
      {info.convertible ? (
        <Row role="checkbox" aria-selected={isUsed} onPress={onPress}>
          <Text style={styles.words}>{`可用${convertible_point}${point_name}抵扣${amount}元`}</Text>
          <CheckDisc on={isUsed} />
        </Row>
      ) : (
        <Row onPress={() => toast(`满${setting_point}${point_name}才可抵扣`)}>
          <Text style={[styles.words, styles.missing]}>
            {`当前${total_point}${point_name} (暂未达到抵扣要求)`}
          </Text>
        </Row>
      )}
    </Rows>
  );
}

const styles = StyleSheet.create({
  words: { ...text.row, flex: 1 },
  missing: { color: color.hint },
});
