/*
 * Draws what follows the present members of a class: those who will join, those whose order awaits
 * payment, and links to the former members and the record of moves. It fetches nothing, as its
 * data is the reply that `ClassStudentList` has loaded and spreads into the props. Both groups
 * vanish with their headings when their lists are empty or missing, while the link to the record
 * of moves is there in any case.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { drawEach } from '../../common/list/drawEach';
import type { ClassStudentsReply } from '../MembershipApi';

/**
 * The reply is taken whole, and the id of the class is added because the links at the bottom pass
 * it on.
 */
interface Props extends ClassStudentsReply {
  class_id: number;
}

/** Under the members of a class: who is to join it, and the way to those who left. */
export function ClassStudentsBelow({
  class_id,
  future_students = [],
  wait_pay_students = [],
  history_count,
}: Props) {
  // A row can be tapped only if it has somewhere to lead: a `stream_id` for those to come, a
  // `student_order_id` for those yet to pay. The joining date needs both an action type and a
  // time, else the note is empty. `history_count` is made a boolean before `&&`, since React would
  // render a bare 0; with 0 or no count the link is left out.
  const navigation = useNavigation();
  return (
    <>
      {future_students.length > 0 && (
        <>
          <FormNote>未来加入的学员：</FormNote>
          <Rows>
            {drawEach(future_students, ({ stream_id, student, student_card, ...joining }) => (
              <ListRow
                left={<Avatar size={30} uri={student.avatar_uri} />}
                name={withCard(student.name, student_card?.card_type?.name)}
                note={
                  joining.action_type && joining.action_time
                    ? `将于${formatTime(joining.action_time, 'YYYY-MM-DD')}加入`
                    : ''
                }
                onPress={
                  stream_id ? () => jumpPage(navigation, 'class_record', { stream_id }) : undefined
                }
              />
            ))}
          </Rows>
        </>
      )}
      {wait_pay_students.length > 0 && (
        <>
          <FormNote>等待订单支付学员：</FormNote>
          <Rows>
            {drawEach(wait_pay_students, ({ student, card_type, student_order_id }) => (
              <ListRow
                left={<Avatar size={30} uri={student.avatar_uri} />}
                name={withCard(student.name, card_type?.name)}
                onPress={
                  student_order_id
                    ? () => jumpPage(navigation, 'student_order_detail', { student_order_id })
                    : undefined
                }
              />
            ))}
          </Rows>
        </>
      )}
      <Rows>
        {!!history_count && (
          <LinkRow
            title={`历史学员（${history_count}名）`}
            onPress={() =>
              jumpPage(navigation, 'class_student_list', { class_id, type: 'history' })
            }
          />
        )}
        <LinkRow
          title="分班/转班/退班记录"
          onPress={() => jumpPage(navigation, 'class_students_action_list', { class_id })}
        />
      </Rows>
    </>
  );
}

/**
 * "林小满" with "书法课卡" gives "林小满（书法课卡）"; without a card name, or with an empty one, the name stands
 * alone.
 */
const withCard = (name: string, card?: string) => (card ? `${name}（${card}）` : name);

const LinkRow = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Row onPress={onPress}>
    <Text style={styles.link}>{title}</Text>
    <Arrow color={color.blue} />
  </Row>
);

/**
 * `text.row` is spread first so that the blue set here wins over a colour it may bring.
 */
const styles = StyleSheet.create({ link: { ...text.row, flex: 1, color: color.blue } });
