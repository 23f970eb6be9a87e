/*
 * Walks through the pages around a student's coming and going: enrolment, trial, merging, change
 * of campus, resuming after a pause, contacts, birthdays and the list of those at risk. Most tests
 * open a page of the app against a made-up school, tap and type as a user would, and then look at
 * the screen, the requests sent or the school's own data. Two check plain functions without a
 * page. The school's data is changed directly where a case needs it, before the page reads it.
 */
import { beforeEach, expect, test } from 'vitest';
import { contactsOf } from '../../school/parents';
import { pauseOf } from '../../school/timetable/roll';
import { expectBalance } from '../../test/expectBalance';
import { app, logIn, openPage, school, standIn } from '../../test/openPage';
import { moveDay, todayIs } from '../common/time/Day';
import { dayText } from './birthdays/BirthdayRow';
import { numbersOf } from './contacts/contacts';

// The function returned runs after each test, so the balance is checked whatever the test did to
// the school.
beforeEach(() => {
  logIn();
  return () => expectBalance(school);
});

test('an enrolment begins with whoever was entered last, or is found', async () => {
  await openPage('enroll_student');
  // The last of campus 3 in the school's data is expected among the recent students.
  const newest = school.students.filter(({ org_id }) => org_id === 3).at(-1)!;
  await app.tap(newest.name);
  await app.sees('添加购课项');
  await app.sees(newest.name);
});

test('a trial leads back to where it was begun, without this page', async () => {
  let given: { student_id: number; onResultCallBackAndFinish: () => void } | undefined;
  await openPage('crm');
  // Takes the place of the real trial page and keeps its params, so that the test can call the
  // callback itself.
  await standIn('set_trail_info', (params: NonNullable<typeof given>) => {
    given = params;
    return null;
  });
  await app.tap('添加');
  await app.tap('新增试听');
  await app.sees('登记新学员');
  // Neither the hint at the computer nor a request for recent students belongs to a trial.
  expect([app.count('电脑端批量导入'), app.requests('GET /students/recent')]).toEqual([0, []]);
  const [{ name, id }] = school.students;
  await app.tap('搜索学员、线索');
  await app.type('搜索学员、线索', name);
  await app.tap(name);
  await expect.poll(() => given?.student_id).toBe(id);
  // Ends the trial as its page would. What shows next must be the page where it began, not the
  // enrolment page between them.
  given!.onResultCallBackAndFinish();
  await app.sees('7天未跟进');
});

test('a student is merged into another one, who is found without the first', async () => {
  const [from, to] = school.students;
  // With equal names, just the school's name tells the two apart in the search.
  to.name = from.name;
  to.school = '星河小学';
  await openPage('student_merge', { student_id: from.id });
  await app.sees('合并后删除');
  await app.sees(from.mobiles![0].mobile);
  await app.tap('选择要合并到的学员');
  await app.type('搜索学员', from.name);
  await app.sees('星河小学');
  await app.tap('星河小学');
  await app.sees('合并后保留');
  await app.sees(to.mobiles![0].mobile);
  await app.tap('确定');
  await expect.poll(() => school.students.includes(from)).toBe(false);
});

test('a change of campus asks for what its money needs, and keeps nothing once that is off', async () => {
  const student = school.students.find(
    (one) => one.org_id === 3 && school.cards.some((card) => card.student === one),
  )!;
  await openPage('migrate_org_detail', { student_id: student.id, migrate_to_org_id: 4 });
  await app.tap('自动生成财务流水');
  await app.type('转账金额', '');
  await app.tap('确定转校');
  await app.type('转账金额', '12.5');
  await app.tap('确定转校');
  // The toasts add up in order: the empty amount is refused first, and with 12.5 typed in, the
  // missing account is next.
  expect(app.toasts).toEqual(['校区间转账金额需大于0', '请选择新校区收入账户']);
  await app.tap('本校区支出账户');
  await app.tap('现金');
  await app.sees('现金');
  await app.tap('自动生成财务流水');
  // Switching the payment off takes its fields away, the chosen account with them.
  await app.misses('现金');
  await app.tap('确定转校');
  await expect.poll(() => student.org_id).toBe(4);
  // Neither the 12.5 nor the account may be sent now; the flag alone says that there is no
  // payment.
  expect(app.requests('POST /students/migrate_org/commit.json')).toEqual([
    { student_id: student.id, migrate_to_org_id: 4, exit_class: false, auto_create_payment: false },
  ]);
});

test('a slip in what goes to another campus is asked about', async () => {
  const student = school.students.find(
    (one) => one.org_id === 3 && school.cards.some((card) => card.student === one),
  )!;
  await openPage('migrate_org_detail', { student_id: student.id, migrate_to_org_id: 4 });
  await app.tap('自动生成财务流水');
  // High enough to be asked about, though every field is filled in properly.
  await app.type('转账金额', '99999999');
  for (const row of ['本校区支出账户', '新校区转入账户']) {
    await app.tap(row);
    await app.tap('现金');
  }
  await app.tap('确定转校');
  await app.sees('转账99999999.00元，超过');
  await app.tap('取消');
  // Giving up at the question must send nothing at all.
  expect(app.requests('POST /students/migrate_org/commit.json')).toEqual([]);
});

test('days that may have been added to cards already are asked about before others are', async () => {
  const { student, time } = school.pauses.find((one) => pauseOf(school, one.student) === one)!;
  await openPage('student_cancel_pause', { student_id: student.id, pause_time: time });
  await app.tap('课卡有效期顺延');
  await app.type('请输入天数', '2');
  // The school acts on the request, but the reply never reaches the app: the pause ends below, and
  // yet a toast appears.
  app.lose('POST /students/pause/cancel.json');
  await app.tap('确定');
  await expect.poll(() => pauseOf(school, student)).toBeUndefined();
  await expect.poll(() => app.toasts.length).toBe(1);
  // Other days than the first 2, which the cards may have got already. Sending 9 now could add to
  // them, hence the question.
  await app.type('请输入天数', '9');
  await app.tap('确定');
  await app.sees('可能已复课');
  await app.tap('取消');
  // Still the first request alone, as the second was called off.
  expect(app.requests('POST /students/pause/cancel.json')).toHaveLength(1);
});

test('a card that the new campus does not know keeps its student here', async () => {
  const { student, card_type } = school.cards.find((one) => one.org_id === 3)!;
  // A name that no card type of the other campus has.
  card_type.name = '只此一家';
  await openPage('migrate_org_detail', { student_id: student.id, migrate_to_org_id: 4 });
  await app.sees('只此一家');
  await app.sees('联系售后客服');
  // Without the button there is no way to move the student and lose the card.
  expect(app.count('确定转校')).toBe(0);
});

test('a contact becomes a student with two taps, and then is one', async () => {
  app.answer('GET /phone/contacts', () => contactsOf(school, 3));
  await openPage('contact_export_student', { is_trial: true });
  await app.sees('郭晓燕');
  const known = app.count('已添加');
  expect(known).toBe(3);
  await app.tap('添加'); // the first one
  await app.sees('登记试听学员');
  // Gives a student the number directly instead of sending the form. The contacts page has to
  // notice on return, so its count goes from 3 to 4.
  school.students[0].mobiles!.push({ mobile: '120', relation: '母亲' });
  await app.back();
  await expect.poll(() => app.count('已添加')).toBe(known + 1);
});

test('numbers stand under their letters as the school keeps them', () => {
  // The first contact has three entries: two turn into bare digits, and "-" has nothing left and
  // is dropped. The third contact has no name and yields no row.
  const contacts = [
    { displayName: '王芳', phoneNumbers: ['+86 138-0000 0001', '(021)6400*1', '-'] },
    { familyName: '安', givenName: '然', phoneNumbers: ['13800000002'] },
    { displayName: '', phoneNumbers: ['13800000003'] },
    { displayName: '7号楼', phoneNumbers: ['1'] },
    { displayName: 'lucy', phoneNumbers: ['2'] },
  ];
  // Each row reads name, number, letter. "+86 138-0000 0001" loses its signs and then the prefix;
  // "7号楼" has no letter and goes under "#", ahead of A; the two numbers of one person keep their
  // order.
  expect(numbersOf(contacts).map((one) => Object.values(one).join(' '))).toEqual([
    '7号楼 1 #',
    '安然 13800000002 A',
    'lucy 2 L',
    '王芳 13800000001 W',
    '王芳 02164001 W',
  ]);
});

// A near count wins over the date, and is enough without one. With neither, the text is empty.
test.each([
  [{ count_down: 0 }, '今天'],
  [{ count_down: 2, birthday: '2027-05-01' }, '后天'],
  [{ count_down: -1, birthday: moveDay(todayIs(), -1) }, '昨天'],
  [{ count_down: 364, birthday: '2027-05-01' }, '05-01'],
  [{}, ''],
])('the day of a birthday %o', (student, text) => {
  expect(dayText(student)).toBe(text);
});

test('students at risk are listed for a time that suits their kind, and exported as listed', async () => {
  await openPage('pending_loss_analysis');
  await app.sees('从未排课');
  await app.tap('长期未出勤');
  await app.sees('过去两周');
  await app.tap('过去两周');
  // Missed lessons lie in the past, so this kind offers no time ahead.
  expect(app.count('未来两周')).toBe(0);
  app.fail('GET /students/pending_loss_list');
  await app.tap('过去一个月');
  await app.sees('过去两周'); // as long as the others aren't there
  await app.tap('导出为excel');
  // The month failed to load, so the export must still ask for the 14 days that are on the screen.
  await expect
    .poll(() => app.requests('GET /students/pending_loss_list/export'))
    .toEqual([{ filter_type: 'no_attendance', filter_time: '-14' }]);
});
