/*
 * Loads one contact by external_userid and shows it as a header, linked students, staff who added
 * it, and follow-up records. Whatever is changed here goes to the server first and is then read
 * back through one shared reload; the page never patches the loaded data itself. Picking a student
 * and writing a record happen on other pages: the picker gets a callback, the record form gets
 * either the contact's id or a whole record.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { icon, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { ActionChip } from '../../common/controls/ActionChip';
import { AddRow } from '../../common/controls/AddRow';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSubmit } from '../../common/form/useSubmit';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { Activities } from '../../growth/Activities';
import type { ActivityEntry } from '../../growth/LeadsActivity';
import { openActivityMenu } from '../../growth/openActivityMenu';
import { CommonStudentView } from '../../students/CommonStudentView';
import type { Student } from '../../students/Student';
import { Section } from '../detail/Section';
import {
  deleteWechatWorkContactActivity,
  editWechatWorkContactLink,
  getWechatWorkContactDetail,
} from '../WechatWorkApi';
import { ContactHeader } from './ContactHeader';

/**
 * Both the key of the menu entry and the name given as destructive, so the two have to be the same
 * string.
 */
const UNLINK = '取消关联';

/** A friend in WeChat Work: whose family they are, who has added them, and what was said to them. */
export default function WechatWorkContactDetail({
  external_userid = '',
}: {
  external_userid?: string;
}) {
  const navigation = useNavigation();
  // Audio is stopped at the start of every run of this loader, before the request goes out, so
  // reloads silence a playing record too. The refreshing and pull parts belong to Scroll; the rest
  // goes to Loaded and is used by the handlers below.
  const { refreshing, pull, ...detail } = useLoad((loading) => {
    stopAudio();
    return getWechatWorkContactDetail({ external_userid }, loading);
  });
  // Shared by linking, unlinking and deleting. Each calls it only after its request has resolved,
  // so a request that throws skips the reload.
  const reload = () => detail.reload(undefined, false);

  // Runs when the picker page calls selectStudent with the chosen student. Only the id is taken
  // from that student; the row that appears afterwards comes from the reload.
  const link = useSubmit(async ({ id: student_id }: Student) => {
    await editWechatWorkContactLink({ student_id, external_userid, link: true });
    reload();
  });
  // Opens the menu of one linked student. Linking and unlinking use the same request and differ
  // only in the link flag.
  const openStudent = useSubmit(async ({ id: student_id }: Student) => {
    // Saying no ends here, before any request, and leaves the page as it was.
    async function unlink() {
      if (!(await ask('确定取消关联'))) return;
      await editWechatWorkContactLink({ student_id, external_userid, link: false });
      reload();
    }
    await chooseAction({ [UNLINK]: unlink }, { destructive: UNLINK });
  });
  // Passes the contact's id alone, which starts a new record. Editing, further down, passes an
  // existing record to the same form instead.
  const write = () => jumpPage(navigation, 'add_or_edit_wework_follow_record', { external_userid });
  const openRecord = useOneAtATime(async (entry: ActivityEntry) => {
    // Only the id is kept from the pressed entry. Its other fields may be older than what the
    // server holds by the time an action is chosen.
    const { id } = entry.activity;
    await openActivityMenu(entry, {
      /** The form sends the whole record back. */
      async edit() {
        // Asks for the latest detail rather than using the entry on screen. As the form returns
        // the full record, starting from an old copy would undo changes made elsewhere in the
        // meantime.
        const fresh = await detail.latest();
        // Gives undefined when nothing came back or the record is no longer in the list.
        const found = fresh?.relationships?.contact_activities?.find(
          ({ activity }) => activity.id === id,
        );
        // Without a match the form stays closed, so a record that is gone can't be opened for
        // editing.
        if (found) jumpPage(navigation, 'add_or_edit_wework_follow_record', found);
      },
      // The record's id is sent as contact_activity_id, and only after the question has been
      // confirmed.
      async delete() {
        if (!(await ask('确认要删除此跟进记录？'))) return;
        await deleteWechatWorkContactActivity({ contact_activity_id: id });
        reload();
      },
    });
  });

  return (
    <Page title="">
      <Loaded {...detail}>
        {(data) => {
          // The ?? covers a relationships that is null or undefined, and the defaults let the
          // lengths below be read without checks. The student section appears if there are
          // students or the right to link one: with none but the right, it holds just the button;
          // with neither, it is left out. The staff section needs at least one entry, while the
          // records section is there even when empty, since it carries the row for adding. Of
          // three records, the one at place 2 is marked as last.
          const {
            linked_students: students = [],
            relate_staffs = [],
            contact_activities: records = [],
            view_config = {},
          } = data.relationships ?? {};
          return (
            <Scroll refreshing={refreshing} pull={pull}>
              <ContactHeader detail={data} />
              {(students.length > 0 || view_config.can_link_student) && (
                <Section
                  title="关联学员"
                  right={
                    view_config.can_link_student && (
                      <ActionChip
                        title="+ 新增关联"
                        onPress={() =>
                          jumpPage(navigation, 'select_student_list', { selectStudent: link })
                        }
                      />
                    )
                  }
                >
                  {drawEach(students, (student) => (
                    <Row height={80}>
                      <CommonStudentView student={student} />
                      {!student.read_only && (
                        <CustomButton
                          hitSlop={12}
                          accessibilityLabel={`更多${student.name}`}
                          onPress={() => openStudent(student)}
                        >
                          <Ellipsis {...icon.small} />
                        </CustomButton>
                      )}
                    </Row>
                  ))}
                </Section>
              )}
              {relate_staffs.length > 0 && (
                <Section title="添加企微员工">
                  {drawEach(relate_staffs, ({ wechat_work_user: user = {}, relate_staff }) => (
                    <Row left={<Avatar size={30} uri={user.avatar_link} />}>
                      <Text style={[text.tab, styles.staff]} numberOfLines={1}>
                        {user.name}
                        {!!relate_staff?.name && `(${relate_staff.name})`}
                      </Text>
                      <Text style={text.small}>{user.add_way_desc}</Text>
                    </Row>
                  ))}
                </Section>
              )}
              <Section title="跟进记录">
                <AddRow title="添加跟进记录" onPress={write} />
                {records.length > 0 && (
                  <View style={styles.records}>
                    {drawEach(records, (entry, place) => (
                      <Activities
                        data={entry}
                        opActivitySheet={openRecord}
                        last={place === records.length - 1}
                      />
                    ))}
                  </View>
                )}
              </Section>
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * The staff name takes the spare width and is cut to one line, which leaves the way of adding its
 * room at the end of the row.
 */
const styles = StyleSheet.create({
  staff: { flex: 1 },
  records: { paddingHorizontal: space.inside, paddingVertical: 16 },
});
