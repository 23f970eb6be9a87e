/*
 * Leads a purchase's contract from being sent to being signed, declined or revoked. The page for a
 * purchase shows its contract if it has one that counts, and otherwise a form whose button stores
 * a new one in the school's list. Such a contract waits until the signer answers or the staff
 * revoke it. These answers go through `move`, which lets a contract leave "wait_sign" once and
 * refuses whatever comes later.
 */
import type { ContractStatus } from '../../src/orders/StudentOrder';
import { actOf } from '../books/act';
import type { Act, OrderRecord } from '../books/Books';
import { itemOf } from '../books/find';
import { subjectOf } from '../books/order';
import { timeText } from '../common/clock';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { mobileOf } from '../common/people';
import type { Caller } from '../common/routes';
import { Refusal } from '../common/routes';
import type { Others } from '../others';
import type { School } from '../School';
import type { WebPage } from '../web/webPages';
import { payerOf } from './sales';

declare module '../School' {
  interface School {
    contracts: ContractRecord[];
  }
}

/** What a parent signs for something that was bought. */
export interface ContractRecord extends Act {
  id: number;
  org_id: number;
  title: string;
  order: OrderRecord;
  /** The purchase, as `itemIdOf` numbers it. */
  item_id: number;
  /**
   * Taken from the form when the contract is sent. It may differ from the student's own number.
   */
  signer_mobile: string;
  status: ContractStatus;
}

/**
 * Typed by `ContractStatus`, so a status added there does not compile until it has a text here.
 */
const CONTRACT_STATES: Record<ContractStatus, string> = {
  wait_sign: '待签署',
  wait_certification: '待认证',
  filling_out: '填写中',
  refused: '已拒签',
  succeed: '签署完成',
  revoked: '已撤销',
};

/** The contract of a purchase that counts. A new one can follow whatever came to nothing. */
export const contractOf = ({ contracts }: School, item_id: number) =>
  contracts.findLast(
    (one) => one.item_id === item_id && !['refused', 'revoked'].includes(one.status),
  );

/**
 * Gives back a function, so the checks run when somebody presses the button and not when the page
 * is built. If the staff revoke a contract while the signer still has it before them, signing it
 * then fails with 合同已撤销.
 */
const move = (contract: ContractRecord, status: ContractStatus) => () => {
  // A cancelled order stops the signing alone. Its contract can still be declined or revoked.
  if (status === 'succeed' && contract.order.cancelled) throw new Refusal('订单已取消');
  if (contract.status !== 'wait_sign') throw new Refusal(`合同${CONTRACT_STATES[contract.status]}`);
  contract.status = status;
};

/**
 * Builds the page from the contract as it stands, with a button to revoke it while it waits to be
 * signed.
 */
const pageOf = (contract: ContractRecord): WebPage => ({
  title: contract.title,
  lines: [
    `签署人手机号：${contract.signer_mobile}`,
    `发起时间：${timeText(contract.time)}`,
    `状态：${CONTRACT_STATES[contract.status]}`,
  ],
  buttons: contract.status === 'wait_sign' ? { 撤销合同: move(contract, 'revoked') } : {},
});

/**
 * The id comes as text from the page's address and is made a number, as the records are numbered.
 */
export const showContract = (
  school: School,
  { contract_id }: { contract_id: string },
  { org }: Caller,
) => pageOf(find(school, org, 'contracts', Number(contract_id)));

interface Begun {
  student_order_item_id: string;
  contract_title: string;
}

/** The page on which a contract is sent to be signed. */
export function beginContract(school: School, params: Begun, { org, staff }: Caller): WebPage {
  const item_id = Number(params.student_order_item_id);
  const { order } = itemOf(school, org, item_id);
  const begun = contractOf(school, item_id);
  // Comes before the checks on the order, so a contract that was sent can still be seen after its
  // order is cancelled.
  if (begun) return pageOf(begun);
  if (order.cancelled) return { title: '不能发起合同', lines: ['订单已取消'] };
  // The form names the student, and a purchase made online may not have one yet.
  if (!order.student) return { title: '不能发起合同', lines: ['请先关联学员'] };
  if (!org.company?.certified) {
    return { title: '电子合同未开通', lines: ['请先在工作台的“电子合同”里完成企业认证。'] };
  }
  const title = params.contract_title;
  // Showing the form stores nothing. The contract comes into being when the button is pressed,
  // with the title, order and purchase this page was opened for.
  return {
    title,
    lines: [`学员：${order.student.name}`, `购买内容：${subjectOf(order)}`],
    writes: { 签署人手机号: order.student.default_mobile ?? '' },
    buttons: {
      发起签署({ 签署人手机号 }) {
        const signer_mobile = mobileOf(签署人手机号);
        const id = nextId(school, 'contracts');
        school.contracts.push({
          ...actOf(staff),
          id,
          org_id: org.id,
          title,
          order,
          item_id,
          signer_mobile,
          status: 'wait_sign',
        });
      },
    },
  };
}

/** Whoever was sent a contract, the newest first. */
export const signers: Others = ({ contracts }, org_id) =>
  contracts
    .filter((one) => one.org_id === org_id && one.status === 'wait_sign')
    .toReversed()
    .map((contract) => ({
      to: payerOf(contract.order),
      text: `待签署：${contract.title}`,
      about: { student_order_id: contract.order.id, pageName: 'contract' },
      answers: { 拒签: move(contract, 'refused'), 签署: move(contract, 'succeed') },
    }));
