/*
 * Has students picked, asks for a card of each, and adds these cards to the plan together.
 * ChooseStudents gets the steps as props: ask fetches the student's cards and opens the modal,
 * tell turns the chosen card into a note, and confirm sends the picks.
 */
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { StudentCard } from '../../cards/StudentCard';
import { useSubmit } from '../../common/form/useSubmit';
import { SelectStudentCardModal } from '../../lessons/joining/SelectStudentCardModal';
import { ChooseStudents, type Picked } from '../../students/choose/ChooseStudents';
import { filterParams } from '../../students/filters/StudentFilterSection';
import { useStudentFilters } from '../../students/filters/useStudentFilters';
import { useOrgStudents } from '../../students/list/useOrgStudents';
import type { Student } from '../../students/Student';
import { requestStudentCardsNew } from '../../students/StudentApi/cards';
import { getOrgStudentIds } from '../../students/StudentApi/lists';
import { addItemRenewPlan } from '../RenewPlanApi';

/** Adds students' cards to a renewal plan. */
export default function RenewPlanSelectAddStudentCard({
  renew_plan_id = 0,
}: {
  renew_plan_id?: number;
}) {
  const goBack = useGoBack();
  const openModal = useModal();
  const sections = useStudentFilters();
  // The status is fixed here, so the filters narrow down students in progress and cannot bring in
  // others.
  const list = useOrgStudents((filters) =>
    getOrgStudentIds({ status: 'in_progress', filters: filterParams(filters) }),
  );

  async function askCard({ id: student_id, name: student }: Student) {
    // A reply without cards counts as an empty list. The function then shows a toast and gives
    // undefined, so there is no answer for that student.
    const { student_cards: rows = [] } = await requestStudentCardsNew({ student_id }, LOADING);
    if (rows.length) return openModal(SelectStudentCardModal, { student, rows });
    toast('当前学员没有可关联课卡');
  }
  // If the request rejects, the page stays open. The event goes out before leaving and carries the
  // plan's id, so a listener can tell which plan has changed.
  const submit = useSubmit(async (picked: Picked<StudentCard>[]) => {
    // Only card ids are sent; the answer of a pick is the card chosen in the modal.
    const student_card_ids = picked.map(({ answer }) => answer.id);
    await addItemRenewPlan({ renew_plan_id, student_card_ids });
    toast('提交成功');
    emit('refresh_renew_manage', { renew_plan_id });
    goBack();
  });

  return (
    <Page>
      <ChooseStudents
        list={list}
        sections={sections}
        ask={askCard}
        tell={({ student, answer: { card_type, card_remain } }) => ({
          org_name: student.org_name,
          note: `关联课卡：${card_type?.name}${card_remain ? `（${card_remain}）` : ''}`,
        })}
        confirm={submit}
      />
    </Page>
  );
}
