/*
 * Checks what one campus may read and change of another's records when a student attends as a
 * guest. Each test takes its records from `withGuest`, logs somebody in to a campus and compares
 * the replies with the parts it names. Whoever logged in last is the one who asks, so the order of
 * logins and requests matters.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';

/** A guest from another campus in a lesson of campus 3, and a teacher who works in one place only. */
function withGuest() {
  const school = askSchool();
  const { records } = school;
  const student = records.students.find(({ name }) => name === '余慕白')!;
  // Entries point at the student record itself, so the search goes by identity, not by id.
  const lesson = records.lessons.find(({ org_id, students }) => {
    return org_id === 3 && students.some((one) => one.student === student);
  })!;
  const place = { lesson_id: lesson.id, student_id: student.id };
  const card = lesson.students.find((one) => one.student === student)!.card!;
  function workIn(org_id: number) {
    // The staff row moves before the login: `placeIn` refuses with 403 whoever has no row in the
    // org that they name.
    records.staff.find(({ user_id }) => user_id === 2)!.org_id = org_id;
    school.logIn(2, org_id);
  }
  return { school, records, student, lesson, place, card, workIn };
}
const ELSEWHERE = { status: 404, msg: '请切换到该校区访问' };

test('who teaches a guest sees the sign and the card that pays it, and nothing else', async () => {
  const { school, records, student, place, card, workIn } = withGuest();
  workIn(3);
  expect(await school.get('/sign/v2', place)).toMatchObject({
    status: 200,
    view_student_detail: false,
    view_student_mobiles: false,
  });
  expect(await school.get('/moments/v2/student', place)).toMatchObject({ status: 200 });
  expect(await school.get('/students/mobiles_for_teacher', place)).toMatchObject(ELSEWHERE);
  const student_card_id = card.id;
  expect(await school.get('/student_cards/v3/detail', { student_card_id })).toMatchObject({
    status: 200,
    buttons: [],
  });
  expect(await school.get('/students/detail', place)).toMatchObject(ELSEWHERE);
  // A card of the same campus but of another student, to show that it is the guest's place in the
  // lesson that opens a card, not the campus the card belongs to.
  const other = records.cards.find((one) => one.org_id === card.org_id && one.student !== student)!;
  expect(await school.get('/student_cards/v3/detail', { student_card_id: other.id })).toMatchObject(
    ELSEWHERE,
  );

  school.logIn(1, 3); // who may close cards, but only the campus's own
  const change = { student_card_id, terminated: true };
  expect(await school.post('/student_cards/change_property.json', change)).toMatchObject(ELSEWHERE);
  // A refusal in the reply doesn't prove that nothing was written, so the record itself is looked
  // at too.
  expect(card.status).not.toBe('terminated');
});

test("a student's own campus sees their signs elsewhere, but doesn't change them", async () => {
  const { school, records, student, lesson, place, workIn } = withGuest();
  workIn(student.org_id);
  const { name } = records.orgs.find(({ id }) => id === 3)!;
  expect(await school.get('/sign/v2', place)).toMatchObject({
    status: 200,
    lesson: { org_name: name },
    menu: {},
  });
  expect(await school.post('/sign/create', place)).toMatchObject(ELSEWHERE);
  // Somebody whose own campus is 3, in the very same lesson: having one student there doesn't open
  // the signs of the others.
  const other = lesson.students.find((one) => one.student.org_id === 3)!.student;
  const theirs = { ...place, student_id: other.id };
  expect(await school.get('/sign/v2', theirs)).toMatchObject(ELSEWHERE);
});

test('a make-up in another campus says where it is', async () => {
  const { school, records, student, lesson } = withGuest();
  school.logIn(1, student.org_id);
  const missed = records.lessons.find(
    ({ org_id, students }) =>
      org_id === student.org_id && students.some((row) => row.student === student && !row.signed),
  )!;
  const students = [{ student_id: student.id, lesson_ids: [missed.id] }];
  const to = records.lessons.find(({ org_id, class: of, students: all, start_time }) => {
    // The make-up lesson must not hold the student yet, and it starts only after the guest lesson
    // has ended.
    const isFree = all.every((one) => one.student !== student);
    return org_id === 3 && of.type === 'group' && isFree && start_time > lesson.end_time;
  })!;
  const makeup = { lesson_id: to.id, students, confirm_add: true };
  expect(await school.post('/makeups/v2/add_follow.json', makeup)).toMatchObject({ status: 200 });

  const sign = (lesson_id: number) => school.get('/sign/v2', { lesson_id, student_id: student.id });
  const campus = (id: number) => records.orgs.find((one) => one.id === id)!.name;
  // `here` names no campus, since the first caller works where the missed lesson was.
  const [there, here] = [{ id: to.id, org_name: campus(3) }, { id: missed.id }];
  expect(await sign(missed.id)).toMatchObject({ makeup_student: { makeup: there } });
  expect(await sign(to.id)).toMatchObject({ lesson: there, makeup_student: { origins: [here] } });
  school.logIn(2, 3);
  // Seen from campus 3 it is the missed lesson that lies elsewhere, so now that one carries a
  // campus name.
  const away = { ...here, org_name: campus(student.org_id) };
  expect(await sign(to.id)).toMatchObject({ makeup_student: { origins: [away] } });
  // Being named as the origin of a make-up doesn't open the missed lesson itself.
  expect(await sign(missed.id)).toMatchObject(ELSEWHERE);
});
