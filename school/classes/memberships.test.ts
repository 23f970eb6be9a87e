/*
 * Follows students through joining, changing and leaving classes by calling the same paths as the
 * pages do, then compares the answers with each other and with the records. The tests share a
 * login and two lookups made by principal(). Within a test the steps build on each other: ids and
 * times come from earlier answers, and later checks rely on the changes already posted.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { expectTimetable } from '../../test/expectTimetable';
import { timeOf } from '../sample/dates';
import { studentNamed } from '../sample/stories';

function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  const idOf = (name: string) =>
    records.classes.find((one) => one.org_id === 3 && one.name === name)!.id;
  // Checks the whole timetable before each reading, so a change that left the records at odds
  // fails here and not in some later figure.
  const students = async (class_id: number) => {
    expectTimetable(records);
    return school.get('/classes/students', { class_id });
  };
  return { school, records, idOf, students };
}

test('a student changes class, and both classes tell of it', async () => {
  const { school, records, idOf, students } = principal();
  const [from, to] = ['Python编程进阶2班', 'Python编程入门1班'].map(idOf);
  const { list } = await students(from);
  const [{ stream_id, student }] = list;
  const leaving = { stream_ids: `${stream_id}`, show_in_progress: '1' };
  const { classes } = await school.get('/classes/search_for_transfer', {
    ...leaving,
    kw: 'Python',
  });
  // Both class names contain the keyword, yet one class comes back: the one being left is not
  // offered. toMatchObject also compares the length of the list.
  expect(classes).toMatchObject([{ id: to, remain_student_count: 3 }]);

  const joining = { class_id: to, current_class_id: from, student_id: student.id };
  const { time_list, default_index } = await school.get('/classes/join_time_list', joining);
  // default_index is the place of "now" in the list, so two further on is the second lesson that
  // has not ended yet. That puts the move in the future, as the checks below need.
  const later = time_list[default_index + 2].join_timestamp;
  const check = { class_id: to, student_ids: [student.id], join_timestamp: later };
  const path = '/classes/add_students/check_lesson_conflict.json';
  expect((await school.post(path, { ...check, exclude_class_id: from })).conflicts).toEqual([]);

  const transfer = { stream_ids: [stream_id], to_class_id: to, notify: 0, need_more_info: true };
  const sent = { ...transfer, join_timestamp: later, note: '进度太快' };
  expect(await school.post('/streams/student_transfer.json', sent)).toEqual({ status: 200 });
  const exit_action = { action_type: 'move-out', action_time: later };
  // Until the move is due the student stays in the old class's list, with the exit announced, and
  // stands apart among the future students of the new one.
  expect((await students(from)).list[0]).toMatchObject({ stream_id, exit_action });
  expect((await students(to)).future_students).toMatchObject([
    { student: { id: student.id }, action_type: 'move-in', action_time: later },
  ]);
  // Another student of the old class asks about the same target: its 3 free places have become 2,
  // although the first student has not started there.
  const others = { ...leaving, stream_ids: `${list[1].stream_id}`, kw: '入门1班' };
  const [taken] = (await school.get('/classes/search_for_transfer', others)).classes;
  expect(taken.remain_student_count, 'whoever joins later has a place').toBe(2);
  expect(taken.student_count).toBe(taken.max_student_count - 2);
  const { selected_ids } = await school.get('/students/v2/ids_in_org', { class_id: to });
  expect(selected_ids, 'nobody joins twice').toContain(student.id);
  const asked = { class_ids: `${to}`, pn: 0, cpp: 40 };
  expect((await school.get('/streams/analysis', asked)).list[0].action).toMatchObject({
    type: 'move-in',
    note: '进度太快',
    action_time: later,
  });
  expect(records.classes.find(({ id }) => id === to)?.members.at(-1)?.card).toBeTruthy();
});

test('whoever is to leave a class later is in it until then, on every page', async () => {
  const { school, records, idOf } = principal();
  const of = records.classes.find(({ id }) => id === idOf('Python编程进阶2班'))!;
  // Needs an order whose first card pays for a member with no leave set, so that the pages have
  // something to tell before and after.
  const order = records.orders.find(({ cards: [item] }) =>
    of.members.some(({ card, left }) => !left && card && card === item?.card),
  )!;
  const [{ card }] = order.cards;
  const { id, student } = of.members.find((one) => one.card === card)!;
  const told = async () => {
    const asked = { student_order_id: order.id, student_id: student.id, student_card_id: card?.id };
    const pages = [
      '/students/detail',
      '/student_cards/v3/detail',
      '/student_orders/v3/detail',
      '/student_orders/v2/allocate_class_info',
    ].map((path) => school.get(path, asked));
    // Gathers three fields from all four answers in a fixed order, so one comparison covers every
    // page. A match ends at the first comma or brace, so of a nested class only its first property
    // is compared.
    const texts = JSON.stringify(await Promise.all(pages));
    return texts.match(/"(last_action_type|already_allocation|current_class)":[^,}]*/g);
  };
  const before = await told();
  const quit = { stream_ids: [id], join_timestamp: timeOf(30), note: '搬家' };
  expect(await school.post('/streams/student_quit.json', quit)).toEqual({ status: 200 });
  expect(await told()).toEqual(before);
});

test('a card is placed in a class that takes it, and a full one asks first', async () => {
  const { school, records, idOf, students } = principal();
  const student = studentNamed(records, '陈思远');
  const card = records.cards.find((one) => one.student === student)!;
  const asked = { student_card_id: card.id, student_id: student.id };
  const search = async (kw: string) =>
    (await school.get('/classes/search_for_allocation', { ...asked, kw })).classes;
  // The card does not fit yoga, so the search hides that class; posting its id directly is refused
  // further down as well.
  expect(await search('瑜伽')).toEqual([]);
  const [full] = await search('创意美术启蒙A班');
  // A full class is still found, with 0 places, because whoever places the card may confirm going
  // over.
  expect(full).toMatchObject({ remain_student_count: 0 });

  const place = { class_id: full.id, student_card_id: card.id, need_more_info: true };
  const allocate = (more = {}) =>
    school.post('/student_cards/allocate_class.json', { ...place, ...more });
  // Without confirm_add the answer is only a question: 12 are in, and this one would be the 13th.
  expect((await allocate()).need_more_info.content).toContain('加入后将有13人');
  await allocate({ confirm_add: true });
  expect((await students(full.id)).list.at(-1).student.name).toBe('陈思远');
  // confirm_add settles the size alone. A student who is already in is refused all the same.
  expect((await allocate({ confirm_add: true })).msg).toContain('陈思远已在');
  const yoga = { class_id: idOf('成人瑜伽晚课'), confirm_add: true };
  expect((await allocate(yoga)).msg).toContain('不支持');
  const { class: detail } = await school.get('/classes/detail', { class_id: full.id });
  expect([detail.students.length, detail.lessons.at(-1).student_count]).toEqual([13, 13]);
});
