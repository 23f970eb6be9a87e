/*
 * Offers the students of the org for two purposes. With `is_create_1v1`, a tap asks for a card,
 * hands student and card to `didSelectStudent` and goes back, adding nobody. Otherwise
 * `ChooseStudents` gathers several, each with the card from `ask` as its answer, and `join` checks
 * the cards, then the lesson conflicts, and then adds all in one request. Both ways depend on
 * `needsCard`, which comes with the reply of the student list and can change when that list loads
 * again.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { StudentCard } from '../../cards/StudentCard';
import { useSubmit } from '../../common/form/useSubmit';
import { useJoining } from '../../lessons/conflicts/useJoining';
import { SelectStudentCardModal } from '../../lessons/joining/SelectStudentCardModal';
import { ChooseStudents, type Picked } from '../../students/choose/ChooseStudents';
import { filterParams } from '../../students/filters/StudentFilterSection';
import { useStudentFilters } from '../../students/filters/useStudentFilters';
import { StudentLetterList } from '../../students/list/StudentLetterList';
import { useOrgStudents } from '../../students/list/useOrgStudents';
import type { Student } from '../../students/Student';
import { requestStudentCards } from '../../students/StudentApi/cards';
import { getOrgStudentIds } from '../../students/StudentApi/lists';
import {
  classesAddStudentsCheckLessonConflict,
  getStudentCardsForClass,
  requestClassAddStudents,
} from '../MembershipApi';

/** The card that pays for the class; an empty one where the org asks for none. */
type Card = Partial<StudentCard>;

interface Props {
  class_id?: number;
  /** Chooses the one student of a class to come, and adds nobody. */
  is_create_1v1?: boolean;
  didSelectStudent?: (student: Student, card: Card) => void;
}

/** Adds students to a class, each with the card that pays for it. */
export default function SelectStudentJoinClass({
  class_id = 0,
  is_create_1v1,
  didSelectStudent,
}: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const { accepts, add } = useJoining();
  const sections = useStudentFilters();
  // The default `class_id` of 0 is turned into undefined, so a class that does not exist yet is
  // not asked for by number.
  const list = useOrgStudents((filters) =>
    getOrgStudentIds({
      status: 'in_progress',
      filters: filterParams(filters),
      class_id: class_id || undefined,
    }),
  );
  const { reply = {} } = list.data ?? {};
  // Only a field that is present and falsy lifts the need for a card. `{}`, which also stands in
  // before the list is loaded, gives true; `{ bind_card_before_class: false }` gives false.
  const needsCard = !('bind_card_before_class' in reply) || !!reply.bind_card_before_class;

  async function ask({ id: student_id, name: student }: Student): Promise<Card | undefined> {
    // An empty object is truthy and means "chosen, without a card", while undefined means that
    // nothing was chosen. `pick` relies on this difference.
    if (!needsCard) return {};
    if (is_create_1v1) {
      const { student_cards: rows = [] } = await requestStudentCards({ student_id });
      if (!rows.length) return void toast('没有可关联的课卡');
      return openModal(SelectStudentCardModal, { student, rows });
    }
    const cards = await getStudentCardsForClass({ class_id, student_id });
    if (cards.can_not_bind_msg) return void toast(cards.can_not_bind_msg);
    // A missing `can_bind` becomes false, so each row handed to the modal says outright whether it
    // fits.
    const rows = cards.student_cards?.map((card) => ({ ...card, can_bind: !!card.can_bind }));
    return openModal(SelectStudentCardModal, { student, rows: rows ?? [] });
  }

  async function pick(student: Student, done: () => void) {
    const card = await ask(student);
    // Without an answer neither `done` nor the callback runs, and the page stays open for another
    // student.
    if (!card) return;
    done();
    didSelectStudent?.(student, card);
    goBack();
  }

  const join = useSubmit(async (picked: Picked<Card>[]) => {
    // Those picked while no card was needed carry an empty answer. If the need has arisen since,
    // they are named here before anything is sent.
    const without = needsCard ? picked.filter(({ answer }) => !answer.id) : [];
    if (without.length) {
      return toast(`${without.map(({ student }) => student.name).join('、')}还没有选择课卡`);
    }
    const student_ids = picked.map(({ student }) => student.id);
    // Pairs of student id and card id, which `Object.fromEntries` turns into a map: `[[5, 8]]`
    // becomes `{ 5: 8 }`. When no card is needed the map is empty, even if some were picked
    // earlier.
    const cards = picked.flatMap(({ student, answer }) =>
      needsCard && answer.id ? [[student.id, answer.id]] : [],
    );
    // The check goes first, so conflicts that are not accepted end the matter before the request
    // that adds anyone.
    if (!(await accepts(await classesAddStudentsCheckLessonConflict({ class_id, student_ids })))) {
      return;
    }
    const params = { class_id, student_ids, bind_card: Object.fromEntries(cards) };
    // `more` comes last, so the fields that `add` passes in win. The page closes only when `add`
    // returns something truthy.
    const added = await add((more) =>
      requestClassAddStudents({ ...params, need_more_info: true, ...more }),
    );
    if (added) goBack();
  });

  return (
    <Page title={is_create_1v1 ? '选择一对一学员' : '选择学员加入班级'}>
      {is_create_1v1 ? (
        <StudentLetterList list={list} sections={sections} allCampuses onPress={pick} />
      ) : (
        <ChooseStudents
          list={list}
          sections={sections}
          searchParams={{ class_id }}
          ask={ask}
          tell={({ student, answer }) => ({ org_name: student.org_name, note: noteOf(answer) })}
          confirm={join}
        />
      )}
    </Page>
  );
}

function noteOf({ id, card_type, card_remain }: Card) {
  // An empty card gives no note, so the student is listed without a line about one.
  if (!id) return;
  return `关联课卡：${card_type?.name ?? ''}${card_remain ? `（${card_remain}）` : ''}`;
}
