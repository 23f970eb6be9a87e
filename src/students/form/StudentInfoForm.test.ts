/*
 * Checks what the student form sends and what becomes of it. The first tests call `formOf`
 * directly, which answers with either the data or the text of a fault. The others open pages, type
 * and tap through `app`, and then look into `school`, which plays the server's records. Some
 * change those records halfway, as a colleague would, or hold, lose or fail a request to get a
 * certain order of events.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { formOf } from './formOf';

/**
 * Required unless `more` says otherwise, as it is spread last.
 */
const field = (refer_key: string, title: string, more = {}) => ({
  refer_key,
  title,
  required: true,
  ...more,
});

// Each row has the values and what is expected of them: an object is sent, a text is the fault. In
// the first row the birthday wins, and the age of 0 beside it is neither sent nor a fault.
test.each([
  [{ birthday: '2020-01-01', age: 0 }, { birthday: '2020-01-01' }],
  [{ age: 0 }, '年龄不可为0'],
  [{}, '年龄/生日不能为空'],
])('with %o the age is %o', (values, form) => {
  const sent = formOf([field('age+birthday', '年龄/生日')], values, false);
  // No name was given, so an empty one is part of whatever is sent.
  expect(sent).toEqual(typeof form === 'string' ? form : { name: '', ...form });
});

test('numbers without a relation are kept, and only the first fault is told', () => {
  const mobiles = [
    { mobile: '13700000001', relation: '' },
    { mobile: '', relation: '母亲' },
  ];
  const fields = [
    field('mobiles', '手机号'),
    field('wechat_username', '微信号', { required: false }),
  ];
  // The row without a number is dropped despite its relation, and the spaces around the text are
  // trimmed.
  expect(formOf(fields, { mobiles, wechat_username: ' chen_siyuan ' }, false)).toEqual({
    name: '',
    mobiles: [mobiles[0]],
    wechat_username: 'chen_siyuan',
  });
  // Both fields are wrong here, and the exact match shows that just the first is told. With
  // numbers in place, the same "1" gets its own message below.
  expect(formOf(fields, { mobiles: [], wechat_username: '1' }, false)).toBe('请添加手机号');
  expect(formOf(fields, { mobiles, wechat_username: '1' }, false)).toContain('微信号格式错误');
});

test('a new student is registered once the name is their own, and the form is gone', async () => {
  await openPage('student_info_form', { from: 'register_student' });
  // The space at the end must not hide that the name is taken.
  await app.type('请输入姓名(必填)', '陈思远 ');
  await app.type('手机号1', '13700000001');
  await app.tap('仅登记');
  await app.sees('存在同名学员,无法提交');
  await app.tap('知道了');
  await app.misses('存在同名学员,无法提交');
  await app.type('请输入姓名(必填)', '陈思齐');
  await app.tap('仅登记');
  await app.sees('详细资料');
  expect(school.students.at(-1)).toMatchObject({ name: '陈思齐', default_mobile: '13700000001' });
  // Going back from the new student's page closes the window, so the form can't be lying beneath
  // it.
  await app.back();
  await app.windowClosed();
});

test('a new student whose reply got lost isn’t taken for somebody else when sent again', async () => {
  await openPage('student_info_form', { from: 'register_student' });
  await app.type('请输入姓名(必填)', '陈思齐');
  await app.type('手机号1', '13700000001');
  app.lose('POST /student/create.json');
  await app.tap('仅登记');
  // Waits until the first attempt has visibly failed, so that the second tap is a real second
  // attempt.
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.tap('仅登记');
  await app.sees('详细资料');
  expect(school.students.filter(({ name }) => name === '陈思齐')).toHaveLength(1);
});

test('what a colleague has filled in meanwhile outlasts an edit of something else', async () => {
  const [student, namesake] = school.students;
  // Somebody else now has the same name, which must not stop an edit that leaves the name alone.
  namesake.name = student.name;
  await openPage('student_information', { student_id: student.id });
  await app.tap('编辑');
  await app.type('就读学校', '向阳小学');
  // The form is open by now and still holds the old name and numbers. Only the school was edited,
  // so these two must survive the submit.
  student.name = '陈思源';
  student.mobiles = [{ relation: '父亲', mobile: '13700000001' }];
  await app.tap('提交');
  await app.sees('基本信息');
  expect(student).toMatchObject({
    name: '陈思源',
    mobiles: [{ relation: '父亲', mobile: '13700000001' }],
    school: '向阳小学',
  });
});

test('a number that a colleague adds meanwhile joins those written here, and a wrong one is gone', async () => {
  const [student] = school.students;
  const [known] = student.mobiles!;
  await openPage('student_information', { student_id: student.id });
  await app.tap('编辑');
  await app.type('手机号1', '13833334444');
  const theirs = { relation: '父亲', mobile: '13811112222' };
  // The colleague's change is a copy, so `known` keeps the old relation. The row edited here is
  // expected to win as a whole, with its old relation and new number, while the colleague's second
  // number is added.
  student.mobiles = [{ ...known, relation: '姥姥' }, theirs];
  await app.tap('提交');
  await app.sees('基本信息');
  expect(student.mobiles).toEqual([{ ...known, mobile: '13833334444' }, theirs]);
});

test('the next edit keeps the last one, though the page never heard of that', async () => {
  const [student] = school.students;
  const { id: student_id, tags = [] } = student;
  await openPage('student_information', { student_id });
  await app.tap('编辑');
  await app.type('就读学校', '向阳小学');
  // Saves successfully, but lets the page's reload of the profile fail. The update is held so that
  // the failure is in place before the reload can start.
  const saveUnheard = async () => {
    const letThrough = app.hold('POST /student/update.json');
    await app.tap('提交');
    // Compares with the requests of the last round: on the second call the first update is already
    // on record, and waiting for just any request would end too early.
    await expect.poll(() => app.requests('POST /student/update.json')).not.toEqual(sent);
    sent = app.requests('POST /student/update.json');
    app.fail(`GET /students/profile/${student_id}`);
    await letThrough();
  };
  // Declared after the function that uses it, but it has to stand before the first call.
  let sent: unknown[] = [];
  await saveUnheard();
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.tap('编辑');
  await app.type('微信号', 'chen_siyuan');
  await saveUnheard();
  await expect.poll(() => app.toasts).toHaveLength(2);
  expect(student).toMatchObject({ school: '向阳小学', more: { wechat_username: 'chen_siyuan' } });
  student.tags = [...tags, '考级']; // by a colleague
  // The button's label depends on whether there were tags when the page opened, not on the one
  // just added.
  await app.tap(tags.length ? '修改' : '添加标签');
  await app.tap('保存');
  await app.sees('基本信息');
  expect(student.tags).toEqual([...tags, '考级']);
});

test('a warning about a number goes with the number, however late it came', async () => {
  const [{ mobile }] = school.students[0].mobiles!;
  await openPage('student_info_form', { from: 'register_student' });
  const letThrough = app.hold('POST /student/check_conflict/by_mobiles.json');
  await app.type('手机号1', mobile);
  // Going on to another field is what settles a number, as `MobilesCard` reports it on blur.
  await app.type('请输入姓名(必填)', '陈思齐');
  await app.type('手机号1', '');
  await app.type('请输入姓名(必填)', '陈思远');
  await letThrough();
  // The held answer is about a number that has been cleared meanwhile, so no warning may show.
  expect(app.count('已存在此手机号的学员')).toBe(0);
  // The same number does bring the warning when it stays, which proves that its absence above
  // means something.
  await app.type('手机号1', mobile);
  await app.type('请输入姓名(必填)', '陈思齐');
  await app.sees('已存在此手机号的学员');
});

const LEAD = { from: 'register_student_to_create_leads' } as const;

test('a new lead goes to whoever enters it, with what they know of it', async () => {
  await openPage('student_info_form', LEAD);
  await app.type('请输入姓名(必填)', '陈思齐');
  await app.type('手机号1', '13700000001');
  await app.tap('意向度');
  await app.tap('B');
  await app.tap('提交并继续');
  await app.windowClosed();
  // No salesman was picked in the form, so the lead falls to the user who entered it.
  expect(school.leads.at(-1)).toMatchObject({
    student: { name: '陈思齐', new_status: 'suspect' },
    salesman: { user_id: 1 },
    intention: 'B',
  });
});

test('whoever gave the talks up leaves the lead to be taken over, and its page follows', async () => {
  // Needs a lead whose talks were abandoned, as that is the case in which it can be received.
  const given = school.leads.find(({ ended }) => ended?.as === 'abandoned')!;
  const { name, mobiles } = given.student;
  await openPage('student_info_form', LEAD);
  await app.type('请输入姓名(必填)', name);
  await app.type('手机号1', mobiles![0].mobile);
  await app.tap('提交并继续');
  await app.sees('检测到重复学员');
  await app.tap('领取');
  await app.sees('写跟进情况～');
  // Taking over changes the salesman and also clears the end of the talks.
  expect(given).toMatchObject({ salesman: { user_id: 1 }, ended: undefined });
  await app.back();
  await app.windowClosed();
});

test('a student who only tries a lesson is registered, and then gets it', async () => {
  await openPage('student_info_form', { from: 'register_student_to_crm_trial' });
  // The name alone is enough here, as no number is typed.
  await app.type('请输入姓名(必填)', '陈思齐');
  await app.tap('提交并继续');
  await app.sees('设置试听信息');
  expect(school.students.at(-1)).toMatchObject({ name: '陈思齐', new_status: 'suspect' });
});
