/*
 * Lists the students that the entered one clashes with, and closes with the id of a lead, or with
 * nothing when the user goes back to correct the form. A row that the user follows already closes
 * at once with its lead, while one that can be received has to be claimed on the server first.
 */
import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import { ActionChip } from '../../common/controls/ActionChip';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import {
  type KnownLeads,
  requestReceiveLeads,
  requestReceiveLeadsWithStudentId,
} from '../../crm/CrmApi';
import { mobilesText } from './mobilesText';

/**
 * The org knows them already: nothing is saved. Answers with the lead to go on with, one's own or one
 * taken over here.
 */
export function KnownLeadsModal({
  students,
  close,
}: Closable<number> & { students: KnownLeads[] }) {
  // With a lead's id that very lead is claimed. Without one the claim goes by the student, and the
  // reply names the lead. `close` comes after the request, so a failed claim leaves the sheet
  // open.
  const receive = useSubmit(async ({ leads_id, student }: KnownLeads) => {
    if (leads_id) {
      await requestReceiveLeads({ leads_id });
      return close(leads_id);
    }
    // With neither id there is nothing to claim by, so the sheet stays open with a message.
    if (!student?.id) return toast('学员信息缺失');
    const { leads } = await requestReceiveLeadsWithStudentId({ student_id: student.id });
    close(leads?.id);
  });
  return (
    <CommonBottomSheet
      title="检测到重复学员"
      dataSource={students}
      renderItem={(one) => {
        const { leads_id, student, conflict_note, receivable, self_follow } = one;
        return (
          <ListRow
            left={<Avatar size={40} uri={student?.avatar_uri} />}
            name={student?.name}
            note={mobilesText(student)}
            value={conflict_note}
            right={receivable && <ActionChip title="领取" onPress={() => receive(one)} />}
            onPress={self_follow ? () => close(leads_id) : undefined}
          />
        );
      }}
    >
      <SheetButton title="返回修改" onPress={() => close()} />
    </CommonBottomSheet>
  );
}
