import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { isEqualMaxValue, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { DownMark } from '../../common/controls/DownMark';
import { FieldRow } from '../../common/form/FieldRow';

interface Props {
  label: string;
  score: string;
  onChange: (score: string) => void;
  total: number;
  /** Asks for another full mark. What has been typed stays, though it may be too much by then. */
  selectTotal: () => void;
}

/** A row for one score, out of a full mark that can be changed there. */
export const ScoreField = ({ label, score, onChange, total, selectTotal }: Props) => (
  <FieldRow
    label={label}
    placeholder="输入分数"
    keyboardType="decimal-pad"
    style={text.dayFigure}
    value={score}
    onChange={(typed) => onChange(isEqualMaxValue(qxNumberRegex(typed, 2), total))}
    right={
      <CustomButton style={styles.total} accessibilityLabel="修改总分" onPress={selectTotal}>
        <Text style={styles.figure}>/ {total}</Text>
        <DownMark />
      </CustomButton>
    }
  />
);

const styles = StyleSheet.create({
  total: { height: 44, gap: 6, flexDirection: 'row', alignItems: 'center' },
  figure: { ...text.dayFigure, color: color.ink2 },
});
