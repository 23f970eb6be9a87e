/*
 * Sums up what a card was spent on: a row for each class, then plain deductions and venue bookings
 * if there were any. Every row leads to the matching list or record. The figures come ready in the
 * detail passed in, and the one thing loaded here is the rule about binding a card before class.
 * Unbinding a class changes the data behind the detail, so the parent is asked to reload it.
 */
import { useNavigation } from '@react-navigation/native';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import CalendarPlus from 'lucide-react-native/icons/calendar-plus';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import LandPlot from 'lucide-react-native/icons/land-plot';
import Ticket from 'lucide-react-native/icons/ticket-minus';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { takenText, unitOf } from '../../common/CardCategory';
import { Arrow } from '../../common/controls/Arrow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { useLoad } from '../../common/load/useLoad';
import { isClosed } from '../StudentCard';
import {
  type CardClassConsume,
  getBindCardBeforeClass,
  requestStudentCardUnbindClass,
  type StudentCardDetailInfo,
} from '../StudentCardApi/card';
import { ConsumeRow } from './ConsumeRow';
import { StudentCardDetailBindStreamCell } from './StudentCardDetailBindStreamCell';

interface Props {
  detail: StudentCardDetailInfo;
  /**
   * Called after a class was unbound, since the detail belongs to the parent.
   */
  reload: () => void;
}

/** What the card was used for, class by class, and the way into another class. */
export function ConsumeSummary({ detail, reload }: Props) {
  const navigation = useNavigation();
  // While there is no answer, the class cells are given true for this rule. An answer that lacks
  // the field counts as false.
  const rule = useLoad(() => getBindCardBeforeClass(), { again: false });
  const { student_card, simple_consume_count, booking_consume_count } = detail;
  const { id: student_card_id, card_type, student } = student_card;
  const consumes = detail.normal_class_consume ?? [];
  // A missing student counts as not paused.
  const isOpen = !isClosed(student_card) && !student?.pause;
  // Any one of the three is enough. A closed card with 3 hours of plain deductions still shows its
  // summary, but without the row for joining a class.
  const isUsed = !!(consumes.length || simple_consume_count || booking_consume_count);
  // A closed or paused card that was never used has nothing to show. The return stands after the
  // hooks, so their order doesn't change between renders.
  if (!isOpen && !isUsed) return null;

  const unit = unitOf(card_type?.category);
  const classRow = (one: CardClassConsume) => {
    // For this type the entry's own id is the stream id, used for both the record page and
    // unbinding. The other types name their class in one.class.
    if (one.consume_type === 'class') {
      return (
        <StudentCardDetailBindStreamCell
          key={`class ${one.id}`}
          data={one}
          category={card_type?.category}
          bind_card_before_class={rule.data?.bind_card_before_class ?? !rule.data}
          onPress={() => jumpPage(navigation, 'class_record', { stream_id: one.id })}
          unBindClass={async () => {
            // The reload waits for the server; if the request fails, it isn't reached and the
            // detail stays as it was.
            await requestStudentCardUnbindClass({ stream_id: one.id });
            reload();
          }}
        />
      );
    }
    // A class can have both booked and single visits, so the key joins the type and the class id,
    // as in "temp 12" and "appointment 12". The type is also passed on, where it picks the list to
    // load.
    const { consume_type, total_used_count } = one;
    const isBooked = consume_type === 'appointment';
    return (
      <ConsumeRow
        key={`${consume_type} ${one.class?.id}`}
        icon={isBooked ? CalendarPlus : CalendarClock}
        name={one.class?.name}
        note={isBooked ? '约课消耗' : '临时课消耗'}
        count={takenText(total_used_count)}
        unit={unit}
        onPress={() =>
          jumpPage(navigation, 'appointment_temp_record_list', {
            student_card_id,
            class_id: one.class?.id ?? 0,
            consume_type,
          })
        }
      />
    );
  };

  // A count of zero or none leaves its row out. The last row needs an open card that isn't
  // read-only, and its wording depends on whether the card was used before. An unused, open,
  // read-only card therefore shows just the heading.
  return (
    <Rows>
      <View style={styles.top}>
        <Text style={[text.name, styles.title]}>消耗汇总</Text>
        <CustomButton
          style={styles.all}
          hitSlop={12}
          onPress={() =>
            jumpPage(navigation, 'student_card_consume_list', {
              student_card_id,
              student_card_name: card_type?.name,
            })
          }
        >
          <Text style={styles.allText}>查看消耗明细</Text>
          <Arrow />
        </CustomButton>
      </View>
      {consumes.map(classRow)}
      {!!simple_consume_count && (
        <ConsumeRow
          icon={Ticket}
          name="自由扣课"
          count={takenText(simple_consume_count)}
          unit={unit}
          onPress={() => jumpPage(navigation, 'simple_consume_list', { student_card_id })}
        />
      )}
      {!!booking_consume_count && (
        <ConsumeRow
          icon={LandPlot}
          name="场地预定"
          count={takenText(booking_consume_count)}
          unit={unit}
          onPress={() => jumpPage(navigation, 'booking_consume_list', { student_card_id })}
        />
      )}
      {isOpen && !detail.read_only && (
        <Row
          left={<CirclePlus {...icon.row} />}
          onPress={() =>
            jumpPage(navigation, 'student_join_class_list', {
              student_id: student?.id ?? 0,
              student_name: student?.name ?? '',
              student_card_id,
            })
          }
        >
          <Text style={text.row}>{LocalizedString(isUsed ? '继续分班' : '去分班')}</Text>
        </Row>
      )}
    </Rows>
  );
}

const styles = StyleSheet.create({
  top: { height: 56, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  all: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  allText: { ...text.body, color: color.ink2 },
});
