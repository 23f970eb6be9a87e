import { yuanOf } from '../../src/common/DecimalUtils/yuanOf';
import { subjectOf, totalOf } from '../books/order';
import { scopeOf } from '../common/parts';
import { mobileOf } from '../common/people';
import { Refusal } from '../common/routes';
import type { Other, Others } from '../others';
import type { School, StudentRecord } from '../School';
import { addStudent, infoOf } from '../students/studentForm';
import { begin, payersOf, type ReceiptOrderRecord } from './receiptOrder';

const [NAME, MOBILE] = ['学员姓名', '学员手机号'];

const orgIn = ({ orgs }: School, { org_id }: ReceiptOrderRecord) =>
  orgs.find(({ id }) => id === org_id)!;

/** What a payer fills in; what the school knows already stands there. */
function asksOf(school: School, request: ReceiptOrderRecord, student?: StudentRecord) {
  const known = student ? infoOf(school, orgIn(school, request), student) : [];
  return Object.fromEntries(
    request.fields.map(({ title = '', refer_key }) => [
      title,
      known.find((one) => one.refer_key === refer_key)?.value ?? '',
    ]),
  );
}

/** A parent chooses their child, or enters a new one: whoever has asked them looks after it. */
function chosenBy(school: School, request: ReceiptOrderRecord, name: string, mobile: string) {
  if (!name.trim()) throw new Refusal(`请填写${NAME}`);
  const asked = mobileOf(mobile);
  const isTheirs = (one: StudentRecord) =>
    one.org_id === request.org_id &&
    one.name === name &&
    one.mobiles?.some((own) => own.mobile === asked);
  const known = school.students.find(isTheirs);
  if (known) return known;
  const form = { name, mobiles: [{ mobile: asked, relation: '母亲' }] };
  const student = addStudent(school, orgIn(school, request), 'suspect', form);
  if (request.by) scopeOf(school, request.by)?.student_ids.push(student.id);
  return student;
}

/** Whoever can go and pay. */
const asked = (school: School, request: ReceiptOrderRecord, student?: StudentRecord): Other => ({
  to: student ? `${student.name}的家长` : '收到收款单的家长',
  text: `待支付¥${yuanOf(totalOf(request))}：${subjectOf(request)}`,
  about: { receipt_order_id: request.id },
  writes: {
    ...(!student && { [NAME]: '', [MOBILE]: '' }),
    ...asksOf(school, request, student),
  },
  answers: {
    去支付({ [NAME]: name = '', [MOBILE]: mobile = '', ...told }) {
      const missing = request.fields.find(({ required, title = '' }) => required && !told[title]);
      if (missing) throw new Refusal(`请填写${missing.title}`);
      begin(school, request, student ?? chosenBy(school, request, name, mobile), told);
    },
  },
});

/**
 * The parents who were sent a request for payment: one after the other, not a whole class. Those who
 * have begun to pay are among the `buyers`.
 */
export const receiptOrderPayers: Others = (school, org_id) =>
  school.receiptOrders
    .filter((one) => one.org_id === org_id && !one.closed)
    .toReversed()
    .flatMap((request) => {
      if (!request.targets) return asked(school, request);
      const next = payersOf(school, request).find(({ order }) => !order);
      return next ? asked(school, request, next.student) : [];
    });
