/*
 * Checks through the web pages when a contract for an order can be started or revoked, and by
 * whom. Before each test a school is set up with a logged-in admin and an order that has no
 * contract yet, so whatever `contracts` lists was started by the test. `open` gets the page's
 * address, `ask` loads it and `tap` posts a button to it, all on the same records, which the tests
 * change in between.
 */
import { pull } from 'es-toolkit';
import { beforeEach, expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import type { OrderRecord } from '../books/Books';
import { itemIdOf } from '../books/order';
import type { Staff } from '../School';
import { webSite } from './webPages';

let school: ReturnType<typeof askSchool>;
let admin: Staff;
let order: OrderRecord;

beforeEach(() => {
  school = askSchool();
  const { staff, orders, contracts } = school.records;
  admin = staff.find(({ org_id, roles }) => org_id === 3 && roles[0] === '教务')!;
  order = orders.find(
    (one) =>
      one.org_id === 3 &&
      one.student &&
      one.cards.length &&
      !one.cancelled &&
      !contracts.some((contract) => contract.order === one),
  )!;
  school.logIn(admin.user_id, 3);
});

const contracts = () =>
  school.records.contracts.filter((one) => one.order === order).map(({ status }) => status);

/** The address of the page for the order's contract. */
const open = async (): Promise<string> => {
  // Needs a first card, which is why the order is picked by `cards.length`.
  const student_order_item_id = `${itemIdOf(order, order.cards[0])}`;
  const hybrid_params = JSON.stringify({ student_order_item_id, contract_title: '购课合同' });
  const asked = { refer_type: 'contract-certification', hybrid_params };
  return (await school.get('/hybrid_page', asked)).url;
};
const ask = async (url: string, init?: RequestInit) =>
  (await webSite(school.records)(new Request(`http://school.test${url}`, init))).text();
/**
 * The button's name travels in the query, the phone number in the form body.
 */
const tap = (url: string, tapped: string) => {
  const body = new URLSearchParams({ 签署人手机号: '13911112222' });
  return ask(`${url}?${new URLSearchParams({ form: tapped, tapped })}`, { method: 'POST', body });
};

test('who may only look at a student starts and revokes no contract of theirs', async () => {
  const scope = { staff: admin, scope: 'subset_courses' as const, can_view_out: true };
  const none = { student_ids: [], course_ids: [], location_ids: [] };
  const { scopes } = school.records;
  // With empty lists the student is out of scope, while `can_view_out` still lets the page show
  // the name.
  scopes.push({ ...scope, ...none });
  const url = await open();
  const html = await ask(url);
  expect(html).toContain(order.student!.name);
  expect(html).toContain('不在您的管理范围内');
  expect(html).not.toContain('发起签署');
  await tap(url, '发起签署');
  expect(contracts()).toEqual([]);

  // The same tap works once the scope is gone, so the scope alone had stopped it. It returns
  // before the revoking, which must leave `wait_sign`.
  const limited = scopes.pop()!;
  await tap(url, '发起签署');
  expect(contracts()).toEqual(['wait_sign']);
  scopes.push(limited);
  expect(await ask(url)).toContain('待签署');
  await tap(url, '撤销合同');
  expect(contracts()).toEqual(['wait_sign']);
});

test('who has left the school, or only teaches by now, finds nothing at the old address', async () => {
  const url = await open();
  const { roles } = admin;
  admin.roles = ['老师'];
  expect(await tap(url, '发起签署')).toContain('您没有权限');
  admin.roles = roles;
  // The roles are restored first, so that this refusal comes from the missing staff record.
  pull(school.records.staff, [admin]);
  expect(await tap(url, '发起签署')).toContain('您不在此机构中');
  expect(await ask(url)).not.toContain(order.student!.name);
  expect(contracts()).toEqual([]);
});

test('no contract is started for a cancelled order, or before its student is known', async () => {
  const url = await open();
  order.cancelled = { time: 0 };
  await tap(url, '发起签署');
  expect(await ask(url)).toContain('订单已取消');
  // Cleared so that the next refusal can only come from the missing student.
  order.cancelled = undefined;
  order.student = undefined;
  await tap(url, '发起签署');
  expect(await ask(url)).toContain('请先关联学员');
  expect(contracts()).toEqual([]);
});
