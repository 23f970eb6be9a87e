/*
 * Shows up to three rows under an order: the note, the people credited and the information
 * collected from the payer. The main component turns its props into one string for each row and
 * decides which rows appear, and a shared cell draws them. The cell falls back to a placeholder
 * when its string is empty, and shows an arrow when it has something to do on a press. Nothing is
 * kept here; presses go to the callbacks of the parent.
 */
import ImageIcon from 'lucide-react-native/icons/image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, icon, text } from '../app/look';
import type { LocalOrg } from '../app/Org';
import { Text } from '../app/Text';
import { Arrow } from '../common/controls/Arrow';
import { Row } from '../common/controls/Row';
import { Rows } from '../common/controls/Rows';
import { FormLabel } from '../common/form/FormLabel';
import { useHintLook } from '../common/form/useHintLook';
import type { Achievement, Commission } from './attribution/Attribution';
import type { Note } from './note/Note';

interface Props {
  noteObject?: Note;
  nodePlaceholder?: string;
  /** Without one, nobody is credited. */
  salesStatisticsType?: LocalOrg['sales_statistics_type'];
  achievements?: Pick<Achievement, 'name' | 'percent'>[];
  commissions?: Pick<Commission, 'user_name' | 'amount'>[];
  /**
   * Decides whether the third row is there at all, even when `variable_fields` is empty.
   */
  isShowCollectInfo?: boolean;
  /** What the payer is asked for. */
  variable_fields?: { title?: string }[];
  /** The note and who is credited are only shown. */
  is_click_not_enable?: boolean;
  setOrderNote?: () => void;
  setOrderAchievementOrCommission?: () => void;
  /**
   * Stays active when `is_click_not_enable` is set, as that flag takes the press from the first
   * two rows alone.
   */
  changeCollectInfo?: () => void;
}

/** Under what is ordered: its note, who sold it, and what the payer is asked for. */
export function StudentOrderNoteAndSaleStatistics({
  noteObject: { note, attachments = [] } = {},
  nodePlaceholder = '可输入备注(仅机构内可见)',
  salesStatisticsType: mode,
  achievements = [],
  commissions = [],
  variable_fields = [],
  is_click_not_enable: isFixed,
  ...props
}: Props) {
  // One line for each person, such as "Li 33.33%" or "Li 50元"; a commission without an amount
  // reads 0元. Other modes also run through the commissions branch, but the row below is then not
  // rendered, so the result goes unused.
  const credited =
    mode === 'achievement'
      ? achievements.map(({ name, percent }) => `${name} ${percent}%`)
      : commissions.map(({ user_name, amount }) => `${user_name} ${amount?.toYuanNumber() ?? 0}元`);
  // `title || []` makes flatMap drop missing and empty titles, so titles A, none and B give "A、B".
  // With no titles left the string is empty and the cell shows its placeholder.
  const titles = variable_fields.flatMap(({ title }) => title || []).join('、');
  return (
    <Rows>
      <Cell
        testID="note_cell_btn"
        label="备注"
        value={note}
        placeholder={nodePlaceholder}
        right={attachments.length > 0 && <ImageIcon {...icon.small} color={color.ink2} />}
        onPress={isFixed ? undefined : props.setOrderNote}
      />
      {(mode === 'achievement' || mode === 'commission') && (
        <Cell
          toRight
          testID="sale_statistics_cell_btn"
          label={mode === 'achievement' ? '业绩归属' : '定额提成'}
          value={credited.join('\n')}
          more={`\n(${credited.length}人)`}
          placeholder="无"
          onPress={isFixed ? undefined : props.setOrderAchievementOrCommission}
        />
      )}
      {props.isShowCollectInfo && (
        <Cell
          toRight
          testID="collect_info_cell_btn"
          label="收集信息"
          value={titles}
          placeholder="姓名"
          onPress={props.changeCollectInfo}
        />
      )}
    </Rows>
  );
}

interface CellProps {
  testID: string;
  label: string;
  value?: string;
  /** Said after a value, in grey. */
  more?: string;
  placeholder: string;
  toRight?: boolean;
  right?: ReactNode;
  onPress?: () => void;
}
/**
 * `press` holds what is left of the props, the testID and `onPress`, and goes to the row whole. An
 * undefined `onPress` therefore also removes the arrow. `more` depends on a value, so an empty
 * list of people shows the placeholder without a "(0人)" after it.
 */
function Cell({ label, value, more = '', placeholder, toRight, right, ...press }: CellProps) {
  // Called even when there is a value, because hooks must run in the same order on each render;
  // the look is applied just to the placeholder.
  const hintLook = useHintLook(placeholder);
  return (
    <Row {...press} accessibilityLabel={value ? value + more : LocalizedString(placeholder)}>
      <View style={styles.label}>
        <FormLabel label={label} />
      </View>
      <Text style={[text.row, styles.value, toRight && styles.toRight, !value && hintLook]}>
        {value || LocalizedString(placeholder)}
        {!!value && !!more && <Text style={styles.more}>{more}</Text>}
      </Text>
      <View style={styles.end}>
        {right}
        {press.onPress && <Arrow />}
      </View>
    </Row>
  );
}

/**
 * `flex-start` keeps the label at the top when the value runs over several lines, as it does with
 * one line for each person.
 */
const styles = StyleSheet.create({
  label: { alignSelf: 'flex-start', paddingVertical: 8 },
  value: { flex: 1, paddingVertical: 16 },
  toRight: { textAlign: 'right' },
  more: { color: color.ink2 },
  end: { gap: 4, flexDirection: 'row', alignItems: 'center' },
});
