/*
 * Follows smart forms from their creation to the leads that they bring. The tests drive the pages
 * through app and then look at the records in school, to see that an action has reached the data
 * and not just the screen. Parents' entries are made with app.asOther or directly through
 * formPage. The last test needs no page: it calls copiedEntry with entries of its own.
 */
import { pull } from 'es-toolkit';
import { expect, test } from 'vitest';
import { formPage } from '../../../school/crm/formEntries';
import { dueIn } from '../../../school/crm/leads';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { copiedEntry } from './SmartFormCollectionCell';

/**
 * Looks the form up anew at each call, so a test that calls it after a change gets the current
 * record.
 */
const form = (title: string) => school.smartForms.find((one) => one.title === title)!;

test('a form is put together, filled in by a parent, and brings a lead', async () => {
  await openPage('smart_form');
  await app.tap('增加智能表单');
  await app.sees('新线索分配给');
  // Submitting too early, twice, shows the order of the checks: first the title is missed, then
  // the adviser, once a fixed one has been asked for.
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请输入活动标题']);
  await app.type('标题', '暑假集训营');
  await app.tap('分享二维码的课程顾问');
  await app.tap('指定课程顾问');
  await app.tap('提交');
  await expect.poll(() => app.toasts.at(-1)).toBe('请选择课程顾问');
  await app.tap('选择课程顾问');
  const adviser = school.staff.find((one) => one.org_id === 3 && one.roles.includes('课程顾问'))!;
  await app.tap(adviser.name);
  await app.type('线索标签', '集训营');
  await app.tap('提交');

  await app.tap('暑假集训营');
  await app.tap('展示二维码');
  await app.sees('保存图片');
  const answers = { 姓名: '苏念安', 手机号: '13712345678', 年级: '二年级' };
  // An entry without a number is refused with an error that names the field, so the total further
  // down is 1 and not 2.
  await expect(app.asOther('提交', { to: '暑假', ...answers, 手机号: '' })).rejects.toThrow(
    '手机号',
  );
  await app.asOther('提交', { to: '暑假', ...answers });
  await app.back();
  // The state label is part of the card with the counts, so this tap opens the list of entries.
  await app.tap('收集中');
  await app.sees('共收集到1条数据');
  await app.tap('苏念安');
  await app.sees('集训营');
  // The lead has to carry what the form was set up with, its tag and its adviser, besides the
  // parent's own answers.
  expect(school.leads.at(-1)).toMatchObject({
    student: { name: '苏念安', grade: '二年级', tags: ['集训营'] },
    salesman: { user_id: adviser.user_id },
  });
  const lead = school.leads.at(-1)!;
  expect(dueIn(school, lead)).toBe('today');
  await openPage('leads_detail', { leads_id: lead.id });
  await app.sees('年级：二年级');
  // With the adviser gone from the staff, the form still brings a lead, but one that belongs to
  // nobody. The number differs from the first one by its last digit, so that the same child isn't
  // recognised again.
  pull(school.staff, [adviser]);
  const { buttons } = formPage(school, form('暑假集训营'));
  buttons!.提交({ ...answers, 手机号: '13712345679' });
  expect(school.leads.at(-1)!.salesman).toBeUndefined();
});

test('whoever fills in a second form isn’t entered twice: talks with them are due', async () => {
  await openPage('smart_detail', { smart_form_id: form('体验课预约').id });
  const [entry] = school.formEntries;
  const mobile = entry.fields.find(({ title }) => title === '手机号')!.value;
  // Counted before the entry is made, because the number of leads must be the same afterwards.
  const count = school.leads.length;
  await app.asOther('提交', { to: '体验课', 姓名: entry.name, 手机号: mobile });
  expect(school.leads).toHaveLength(count);
  // toBe compares identity: the new entry points to the very lead of the first one, not to an
  // equal copy.
  expect(school.formEntries.at(-1)!.lead).toBe(entry.lead);
  expect(dueIn(school, entry.lead)).toBe('today');
  await openPage('leads_detail', { leads_id: entry.lead.id });
  await app.sees(`手机号：${mobile}`); // as a record of what they wrote
});

test('who fills in a form is led to whoever showed them the code', async () => {
  const adviser = school.staff.find((one) => one.org_id === 3 && one.roles.includes('课程顾问'))!;
  // The form has no adviser named in this test; it's the user logged in while the code is shown
  // who must get the lead.
  logIn(adviser.user_id);
  await openPage('smart_detail', { smart_form_id: form('体验课预约').id });
  await app.tap('展示二维码');
  await app.sees('保存图片');
  await app.asOther('提交', {
    to: '一位家长',
    姓名: '周一一',
    手机号: '13911112223',
    年级: '大班',
  });
  expect(school.leads.at(-1)).toMatchObject({ salesman: { user_id: adviser.user_id } });
});

test('a younger sibling with the same number is a lead of their own', async () => {
  await openPage('smart_detail', { smart_form_id: form('体验课预约').id });
  const older = school.students.find((one) => one.org_id === 3 && one.mobiles?.length)!;
  // A copy is needed because older is the live record: compared with itself, it would look
  // unchanged whatever had happened to it.
  const before = structuredClone(older);
  const [{ mobile }] = older.mobiles!;
  // Same number, different name: this is the case in which a new lead is right, unlike a repeated
  // entry with both the same.
  await app.asOther('提交', { to: '体验课', 姓名: '小弟弟', 手机号: mobile, 年级: '小班' });
  expect(school.leads.at(-1)).toMatchObject({ student: { name: '小弟弟', grade: '小班' } });
  expect(older).toEqual(before);
});

test('a form starts from the whole record, ends its collecting and is deleted', async () => {
  await openPage('smart_form');
  await app.tap('体验课预约');
  await app.tap('更多');
  await app.tap('编辑');
  // The field is found by its placeholder and emptied. sentOf leaves empty texts out, so this
  // checks that a cleared description nevertheless ends up empty in the record.
  await app.type('向家长/学生介绍此次报名的目的', '');
  await app.tap('感兴趣的课程必填');
  await app.tap('提交');
  await app.sees('收集中');
  const changed = form('体验课预约');
  expect(changed.description).toBe('');
  // The whole list is compared, in order, to show that the fields not touched by the edit are
  // still there with their settings.
  expect(changed.fields.map(({ refer_key, required }) => [refer_key, required])).toEqual([
    ['name', true],
    ['mobiles', true],
    ['grade', false],
    ['custom_smart_form_1', true],
  ]);

  await app.tap('更多');
  await app.tap('置为失效');
  await app.sees('已失效');
  // An expired form no longer offers its code.
  await app.misses('展示二维码');
  await app.tap('更多');
  await app.tap('删除');
  await app.tap('确定');
  await app.misses('体验课预约');
  // Another form is still listed, so the deletion took just the one.
  await app.sees('开放日报名');
});

test('a form asks for a second number, which can be taken out again', async () => {
  const open = async () => {
    await openPage('smart_detail', { smart_form_id: form('体验课预约').id });
    await app.tap('更多');
    await app.tap('编辑');
  };
  await open();
  await app.tap('添加字段');
  await app.tap('手机号');
  await app.tap('提交');
  await app.tap('提交');
  await app.sees('收集中');
  const { writes = {}, buttons = {} } = formPage(school, form('体验课预约'));
  // Both inputs belong to fields with the same title, so they are found by how their names begin
  // and not by a fixed name.
  const [first, second] = Object.keys(writes).filter((name) => name.startsWith('手机号'));
  const answers = { 姓名: '苏念安', [first]: '13712345678' };
  // The first number is valid and the second too short, so the error shows that the added field is
  // checked as well.
  expect(() => buttons.提交({ ...answers, [second]: '1371' })).toThrow('正确的手机号');
  buttons.提交({ ...answers, [second]: '13787654321' });
  // Both numbers are kept under the same title and in the form's order. The name isn't among the
  // fields.
  expect(school.formEntries.at(-1)!.fields).toEqual([
    { title: '手机号', value: '13712345678' },
    { title: '手机号', value: '13787654321' },
  ]);

  await open();
  await app.tap('删除手机号');
  await app.tap('确定');
  await app.tap('提交');
  await app.sees('收集中');
  // Exactly one is left: the added number is gone and the original one has stayed.
  expect(form('体验课预约').fields.filter(({ title }) => title === '手机号')).toHaveLength(1);
});

test('without the fields that every form has, none can be made', async () => {
  // The failure holds for the first request; the retry below gets its answer.
  app.fail('GET /fields/default_list');
  await openPage('create_or_update_smart_form');
  await app.sees('重试');
  // No submit button may be there yet, or a form without its basic fields could be sent.
  expect(app.count('提交')).toBe(0);
  await app.tap('重试');
  await app.sees('提交');
});

test('an entry is copied with all its numbers, but not its time', () => {
  // The grade stands between the two numbers on purpose: the numbers must still be brought
  // together in the heading.
  const fields = [
    { title: '手机号', value: '138' },
    { title: '年级', value: '一年级' },
    { title: '手机号', value: '139' },
  ];
  const related_leads = { id: 1, smart_form: { default_tag: '体验课' } };
  expect(copiedEntry({ id: 1, name: '小明', create_time: 1, fields, related_leads })).toBe(
    '小明  138  139\n线索标签：体验课\n年级：一年级',
  );
  // With no name, number or tag, the one answer is the whole text, without blank lines around it.
  expect(copiedEntry({ id: 1, fields: [{ title: '年级', value: '一年级' }] })).toBe('年级：一年级');
});
