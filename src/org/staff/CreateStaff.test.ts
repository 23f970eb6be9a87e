/*
 * Fills in the form for a new colleague, submits it and checks the toasts, the request bodies and
 * the staff record that results. Three cases use the plain form with one set of roles: a fresh
 * colleague, a mobile that is registered already, and a create request whose answer gets lost. The
 * last covers campuses that share their staff, where roles are chosen for each campus.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';

const CHECK = 'POST /staff/pre_create.json';
const CREATE = 'POST /staff/create.json';
/**
 * A function and not a value, as the record must be looked up after the request; `expect.poll`
 * calls it again and again.
 */
const last = () => school.staff.at(-1);

test('a new colleague joins with roles, and the list shows them', async () => {
  await openPage('staff_browser', { dest_org_id: 3, title: '青屿·徐汇校区' });
  await app.tap('新建员工');
  await app.tap('提交');
  await app.type('姓名', '沈知夏');
  await app.tap('提交');
  await app.type('手机号', '139-0000 1234');
  await app.tap('提交');
  // Three submissions gave one toast each: the fields are checked in the order name, mobile,
  // roles, and the first gap ends the attempt.
  expect(app.toasts).toEqual(['请输入员工姓名', '请输入员工手机号', '请设置角色']);

  await app.tap('选择角色');
  await app.tap('老师');
  await app.tap('教务');
  await app.tap('确定(2)');
  await app.sees('老师、教务');
  await app.tap('提交');
  await app.sees('沈知夏');
  // The dash and the blank typed into the mobile are gone. The role ids keep the order of tapping,
  // 老师 (2) before 教务 (1).
  const sent = { name: '沈知夏', mobile: '13900001234', org_id: 3, role_ids: [2, 1] };
  expect(app.requests(CHECK)).toEqual([sent]);
  expect(app.requests(CREATE)).toEqual([sent]);
  expect(last()).toMatchObject({ org_id: 3, roles: ['老师', '教务'], unactivated: true });
});

test('whoever has a login already is added only when the user is sure, who may ask again at once', async () => {
  await openPage('create_staff', { dest_org_id: 3 });
  await app.type('姓名', '林语桐');
  await app.type('手机号', '13800000003');
  await app.tap('选择角色');
  await app.tap('老师');
  await app.tap('确定(1)');
  await app.tap('提交');
  await app.sees('此手机号已注册，确定添加为员工？');
  await app.tap('取消');
  await app.misses('此手机号已注册，确定添加为员工？');
  // So far only the check has run; saying no must keep the create request from being sent.
  expect(app.requests(CREATE)).toEqual([]);

  // The form is unchanged since the refusal, which must not block the same data from being
  // submitted again.
  await app.tap('提交');
  await app.tap('确定');
  await app.windowClosed();
  expect(last()).toMatchObject({ user_id: 3, name: '林语桐' });
});

test('whoever gets no answer isn’t told by the next try that the colleague is there', async () => {
  await openPage('create_staff', { dest_org_id: 3 });
  await app.type('姓名', '沈知夏');
  await app.type('手机号', '13900001234');
  await app.tap('选择角色');
  await app.tap('老师');
  await app.tap('确定(1)');
  // The colleague does get created, as the poll below shows, but the page never hears of it.
  app.lose(CREATE);
  await app.tap('提交');
  await expect.poll(last).toMatchObject({ name: '沈知夏' });
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.tap('提交');
  await app.windowClosed();
  // Still the one toast from the lost answer: the second try closes the window without a complaint
  // of its own.
  expect(app.toasts).toHaveLength(1);
});

test('where campuses share their staff, somebody joins some of them, with roles in each', async () => {
  logIn(1, 2);
  await openPage('create_staff', { dest_org_id: 2, share_staff: true });
  await app.type('姓名', '沈知夏');
  await app.type('手机号', '13900001234');
  await app.tap('提交');
  await app.tap('选择加入校区');
  await app.tap('青屿·徐汇校区');
  await app.tap('青屿·静安校区');
  await app.tap('确定(2)');
  // Waits for the sheet to close, so that the next tap on the campus meets its row in the form and
  // not the option in the sheet.
  await app.misses('选择校区');
  await app.tap('青屿·徐汇校区');
  await app.tap('前台');
  await app.tap('确定(1)');
  await app.sees('前台');
  await app.tap('提交');
  // The first toast comes from submitting with no campus at all, the second from 静安 having no
  // roles while 徐汇 has some.
  expect(app.toasts).toEqual(['请至少加入一个校区', '请为「青屿·静安校区」设置角色']);

  await app.tap('选择加入校区');
  // Tapping a chosen campus takes it out, and the count falls from 2 to 1. 徐汇 keeps the role
  // picked before.
  await app.tap('青屿·静安校区');
  await app.tap('确定(1)');
  await app.misses('请设置角色');
  await app.tap('提交');
  await app.windowClosed();
  // The outer `org_id` is the org the form was opened for, the inner one the campus that is
  // joined.
  expect(app.requests('POST /staff/batch_roles/create.json')).toEqual([
    { name: '沈知夏', mobile: '13900001234', org_id: 2, roles: [{ role_ids: [5], org_id: 3 }] },
  ]);
  expect(last()).toMatchObject({ org_id: 3, roles: ['前台'] });
});
