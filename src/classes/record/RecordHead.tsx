/*
 * Draws the top of a class record from the loaded data alone and keeps no state. The server's
 * answer steers what is offered: the buttons it lists are matched with titles and actions here,
 * and the hint to bind a card depends on its flag. The actions run in useClassRecord, and cards
 * and binding open as pages of their own.
 */
import { useNavigation } from '@react-navigation/native';
import Info from 'lucide-react-native/icons/info';
import Phone from 'lucide-react-native/icons/phone';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { StudentCardCell } from '../../cards/SelectStudentCardListCell/StudentCardCell';
import { ActionPills } from '../../common/controls/ActionPills';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { callStudent } from '../../students/callStudent';
import type { StreamDetail } from '../ClassRecordApi';
import type { useClassRecord } from './useClassRecord';

interface Props {
  record: StreamDetail;
  /**
   * Typed after the hook's result, so an action that is renamed there is reported here by the type
   * check.
   */
  actions: ReturnType<typeof useClassRecord>;
}

/** Whose record it is, which card pays, and what has come of it so far. */
export function RecordHead({ record, actions }: Props) {
  const navigation = useNavigation();
  // can_bind_card has no default on purpose of the check below: just an explicit false hides the
  // hint, while a missing value leaves it visible.
  const { stream_id = 0, student, student_card, can_bind_card, buttons = [] } = record;
  // Missing counts become 0, so the line below reads 签到0次 and not 签到undefined次.
  const { sign_count = 0, absent_count = 0, ask_for_leave_count = 0 } = record;
  const usage = usageText(record);
  // The keys are the names used in record.buttons. A name without an entry here is dropped by the
  // flatMap below, as `?? []` adds nothing: quit together with an unknown name leaves the single
  // pill 退班. The pills keep the order of record.buttons.
  const titles = {
    transfer: { title: '转班', onPress: () => actions.transfer(record) },
    quit: { title: '退班', onPress: () => actions.quit(record) },
    add_temp_lesson: { title: '安排临时课', onPress: () => actions.addTempLesson(record) },
  };

  // The card and the hint to bind one exclude each other. The phone button needs at least one
  // number. The block with the sums loses its lower padding when pills follow, so that no double
  // gap arises.
  return (
    <>
      {student_card && (
        <StudentCardCell
          item={student_card}
          onPress={() =>
            jumpPage(navigation, 'student_card_detail', { student_card_id: student_card.id })
          }
        />
      )}
      <Rows>
        {student && (
          <Row height={72} left={<Avatar size={40} uri={student.avatar_uri} />}>
            <Text style={styles.name} numberOfLines={1}>
              {student.name}
            </Text>
            {!!student.mobiles?.length && (
              <View style={styles.phone}>
                <IconButton
                  icon={Phone}
                  label="打电话"
                  look={icon.row}
                  onPress={() => callStudent(student)}
                />
              </View>
            )}
          </Row>
        )}
        {!student_card && can_bind_card !== false && (
          <Row
            left={<Info {...icon.row} color={color.blue} />}
            onPress={() => jumpPage(navigation, 'select_student_card_and_bind', { stream_id })}
          >
            <Text style={styles.bind}>关联学员课卡，可实时查看剩余</Text>
          </Row>
        )}
        <View style={[styles.usage, buttons.length > 0 && styles.overButtons]}>
          {!!usage && (
            <WithFigures style={text.name} figure={text.lessonTime}>
              {usage}
            </WithFigures>
          )}
          <Text style={text.small}>
            {`签到${sign_count}次，旷课${absent_count}次，请假${ask_for_leave_count}次`}
          </Text>
        </View>
        <ActionPills actions={buttons.flatMap((button) => titles[button] ?? [])} />
      </Rows>
    </>
  );
}

/**
 * The unit follows from how the card pays: class_hour with 12 gives 扣课12课时, fee with 80 gives
 * 共扣80元储值金额. A duration card has no sum to show. For other values the text is empty, and the
 * caller then leaves the line out.
 */
function usageText({ use_type, total_used_count = 0 }: StreamDetail) {
  if (use_type === 'class_hour') return `扣课${total_used_count}课时`;
  if (use_type === 'fee') return `共扣${total_used_count}元储值金额`;
  return use_type === 'duration' ? '按时段计费' : '';
}

/**
 * overButtons is listed after usage in the style array and sets just the lower side: 16 remain
 * above the sums, 0 below.
 */
const styles = StyleSheet.create({
  name: { ...text.name, flex: 1 },
  phone: { marginRight: -11 },
  bind: { ...text.row, color: color.blue },
  usage: { paddingHorizontal: space.inside, paddingVertical: 16, gap: 4 },
  overButtons: { paddingBottom: 0 },
});
