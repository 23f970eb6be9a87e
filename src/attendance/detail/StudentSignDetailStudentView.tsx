/*
 * Shows the student's avatar and name, with the organisation and whoever follows the lead when
 * these are known. Pressing the row opens the lead or the student's page, and a separate button
 * calls the student. What the detail permits decides which of these can be pressed.
 */
import { useNavigation } from '@react-navigation/native';
import Phone from 'lucide-react-native/icons/phone';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import { callStudent } from '../../students/callStudent';
import { getStudentsMobilesForTeacher } from '../SignApi';
import type { SignDetail } from '../SignDetail';

interface Props {
  detail: SignDetail;
  /**
   * The id the page worked out, which may come from the deduction. It serves only to ask for the
   * phone numbers; the student's page is opened with student.id.
   */
  student_id: number;
}

/** Whose sign it is. Somebody on trial leads to their lead. */
export function StudentSignDetailStudentView({ detail, student_id }: Props) {
  const navigation = useNavigation();
  const { student, org_name, trial_student, view_student_mobiles, view_student_detail } = detail;
  // Without a student the whole row goes, the phone button included.
  if (!student?.id) return null;
  // The empty object lets this destructuring work for a student who isn't on trial or has no lead.
  const { id: leads_id, last_followed_salesman } = trial_student?.followed_leads ?? {};
  // The lead wins, even when view_student_detail is set: a leads_id of 9 opens leads_detail with
  // 9. With neither, opens is undefined, which takes away both the press and the arrow.
  const opens = leads_id
    ? () => jumpPage(navigation, 'leads_detail', { leads_id })
    : view_student_detail
      ? () => jumpPage(navigation, 'student_detail', { student_id: student.id })
      : undefined;
  // The numbers are fetched anew on each press and aren't part of the detail. If that request
  // fails, callStudent isn't reached.
  const call = async () => callStudent(await getStudentsMobilesForTeacher({ student_id }));

  return (
    <View style={styles.row}>
      <MaybeButton style={styles.student} onPress={opens}>
        <Avatar size={40} uri={student.avatar_uri} />
        <View style={styles.texts}>
          <NameLine name={student.name}>
            {!!org_name && <Tag name={org_name} tone="grey" />}
            {opens && <Arrow />}
          </NameLine>
          {!!last_followed_salesman?.name && (
            <Text style={styles.lead}>线索由{last_followed_salesman.name}跟进中</Text>
          )}
        </View>
      </MaybeButton>
      {view_student_mobiles && (
        <IconButton icon={Phone} label="打电话" look={icon.row} onPress={call} />
      )}
      <View style={styles.hairline} />
    </View>
  );
}

/**
 * The pressable part takes all the width that is left, so the phone button stays at the right edge
 * however short the name is.
 */
const styles = StyleSheet.create({
  row: { minHeight: 80, paddingRight: 8, flexDirection: 'row', alignItems: 'center' },
  student: {
    flex: 1,
    paddingVertical: 12,
    paddingLeft: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  texts: { flex: 1, gap: 2 },
  lead: { ...text.small, color: color.leave },
  hairline: { ...layout.underRow, left: space.inside, right: space.inside },
});
