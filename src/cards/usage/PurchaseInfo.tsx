/*
 * Shows a purchase's origin and, under a hairline, what has gone from it, followed by the chips to
 * correct it. `originRows` and `goneRows` make the rows, and a row's `opens` picks the page it
 * leads to. `Corrections` decides by itself which chips are offered, from the kind of purchase and
 * the permissions in `usage`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { layout, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { Arrow } from '../../common/controls/Arrow';
import { Card } from '../../common/controls/Card';
import { MaybeButton } from '../../common/controls/MaybeButton';
import type { OrderRightsUsageInfo } from '../StudentCardApi/purchase';
import { goneRows, type InfoRow, originRows } from './infoRows';

/**
 * Both components here take these same props.
 */
interface Props {
  usage: OrderRightsUsageInfo;
  rights_id: number;
}

/** Where the purchase came from and went to, and what can be put right about it. */
export function PurchaseInfo({ usage, rights_id }: Props) {
  const navigation = useNavigation();
  const { order_rights: rights } = usage;
  const origin = originRows(rights);
  const gone = goneRows(usage);
  // Without an origin nothing shows at all, not even the rows of what has gone or the chips.
  if (!origin.length) return null;

  // The keys are the values `opens` can have in an `InfoRow`; a new one there needs its page here.
  const open = {
    order: () =>
      jumpPage(navigation, 'student_order_detail', {
        student_order_id: rights.student_order_id ?? 0,
      }),
    moves: () =>
      jumpPage(navigation, 'student_order_move_out_card_record', { rights_id: rights.id }),
    refunds: () =>
      jumpPage(navigation, 'student_order_refund_card_record', { rights_id: rights.id }),
  };
  // The label is the key, so it must be unique within its list. A row without `opens` gets neither
  // an arrow nor an action.
  const draw = ({ label, value, opens }: InfoRow) => (
    <MaybeButton key={label} style={styles.row} onPress={opens && open[opens]}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
      {opens && <Arrow />}
    </MaybeButton>
  );
  return (
    <Card>
      <View style={styles.rows}>
        {origin.map(draw)}
        {gone.length > 0 && <View style={styles.hairline} />}
        {gone.map(draw)}
      </View>
      <Corrections usage={usage} rights_id={rights_id} />
    </Card>
  );
}

/**
 * Says what is counted for each category; it is both the title of the chip and a parameter of the
 * page it opens.
 */
const COUNTS = { class_hour: '增减课时', duration: '增减天数', fee: '增减金额' };

function Corrections({ usage, rights_id }: Props) {
  const navigation = useNavigation();
  const { order_rights, can_change_expired_date, student_card_free_allowed } = usage;
  const { category, source_type, expire_date = '', start_date } = order_rights;
  const isForTime = category === 'duration';
  // Time can be added or taken whatever the source, but hours and money only if they were given
  // for free: a `class_hour` purchase with source `student_order_item` gets no such chip.
  const canCount = student_card_free_allowed && (isForTime || source_type === 'free');
  const title = COUNTS[category];
  // A category that isn't in `COUNTS` gets no chips, even if its end could be changed.
  if (!title || !(can_change_expired_date || canCount)) return null;
  return (
    <View style={styles.chips}>
      {can_change_expired_date && (
        <ActionChip
          title={isForTime ? '调整开始时间' : '调整有效期'}
          onPress={() =>
            isForTime
              ? jumpPage(navigation, 'student_card_change_start_date', { rights_id, start_date })
              : jumpPage(navigation, 'student_card_change_expire_date', {
                  rights_id,
                  category,
                  expire_date,
                })
          }
        />
      )}
      {canCount && (
        <ActionChip
          title={title}
          onPress={() =>
            jumpPage(navigation, 'student_card_change_free_count', { rights_id, category, title })
          }
        />
      )}
    </View>
  );
}

/**
 * The negative margin takes back half of the padding of 8 that the first and last row bring along.
 */
const styles = StyleSheet.create({
  rows: { marginVertical: -4 },
  row: { minHeight: 36, paddingVertical: 8, gap: 8, flexDirection: 'row', alignItems: 'center' },
  label: { ...text.small, minWidth: 58, alignSelf: 'flex-start', lineHeight: 20 },
  value: { ...text.body, flex: 1 },
  hairline: { ...layout.hairline, marginVertical: 6 },
  chips: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginTop: 14 },
});
