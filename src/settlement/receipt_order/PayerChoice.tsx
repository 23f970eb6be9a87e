/*
 * Offers two exclusive ways to say who pays and, for named students, shows under them how many are
 * chosen and a button to choose. It holds no state: taps are reported to the parent, which passes
 * the new isOpen and count back in.
 */
import { StyleSheet, View } from 'react-native';
import { color, fontMediumBold, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { OptionRow } from '../../common/controls/OptionRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';

interface Props {
  /** Anybody may pay, not only those who are named. */
  isOpen: boolean;
  /** How many are named. */
  count: number;
  /**
   * True for the option that leaves the choice to the parents, false for named students; tapping
   * the option already chosen reports the same value again.
   */
  onChange: (isOpen: boolean) => void;
  /**
   * Can be called only while isOpen is false, as its button isn't drawn otherwise.
   */
  onPick: () => void;
}

/** Who is asked to pay. */
export const PayerChoice = ({ isOpen, count, onChange, onPick }: Props) => (
  <View>
    <Text style={styles.title}>收款对象</Text>
    <Rows>
      <OptionRow
        name="仅指定学员可支付（推荐）"
        note="适合班级统一收费、续费"
        chosen={!isOpen}
        onPress={() => onChange(false)}
      />
      <OptionRow
        name="家长自行选择/创建学员"
        note="适合新生或未建档学员"
        chosen={isOpen}
        onPress={() => onChange(true)}
      />
      {/* Under both: neither moves when the other one is tapped. */}
      {!isOpen && (
        <Row>
          {count ? (
            <Text style={styles.chosen}>
              已指定学员：<Text style={styles.count}>{count}</Text> 人
            </Text>
          ) : (
            <Text style={styles.missing}>尚未选择学员，请先选择</Text>
          )}
          <ActionChip title="选择学员" onPress={onPick} />
        </Row>
      )}
    </Rows>
  </View>
);

const styles = StyleSheet.create({
  title: { ...text.name, paddingHorizontal: space.text, paddingBottom: 10 },
  chosen: { ...text.body, flex: 1 },
  count: { ...fontMediumBold(), color: color.blue },
  missing: { ...text.body, flex: 1, color: color.absent },
});
