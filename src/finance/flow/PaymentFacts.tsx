/*
 * Lists what is known of a payment as titled lines. The facts are built as one table in a fixed
 * order, and those with an empty value are dropped when it is drawn. Titles serve as React keys,
 * so no two facts may share one. The line about recognition is text put together by a helper,
 * which answers with an empty string where it doesn't apply.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { type Info, InfoLine } from '../../common/controls/InfoLine';
import { Person } from '../../common/controls/Person';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import type { PaymentDetailReply } from '../FinanceApi';
import { type FlowCategory, isByHand } from '../FinancePayment';

/**
 * Any other type of payment gets the title 商品信息 instead.
 */
const SUBJECTS: Partial<Record<string, string>> = { income: '收入描述', expense: '支出描述' };

/**
 * Zero or no time gives an empty string, which drops the line; formatted, 0 would read as a day in
 * 1970.
 */
const timeOf = (seconds?: number) => (seconds ? formatTime(seconds, 'YYYY-MM-DD HH:mm:ss') : '');

/**
 * A deleted category keeps its name and gets a suffix, so that old payments can still be read.
 */
const nameOf = (category?: FlowCategory) =>
  category && `${category.name}${category.deleted ? '（已删除）' : ''}`;

/** All that is known of a payment. What isn't is left out. */
export function PaymentFacts({ detail }: { detail: PaymentDetailReply }) {
  const navigation = useNavigation();
  const { payment, student_order, stock_record, financial_account } = detail;
  const { student, id: student_order_id } = student_order ?? {};
  const facts: Info[] = [
    { title: SUBJECTS[payment.type] ?? '商品信息', value: payment.subject },
    { title: '类别', value: nameOf(financial_account) },
    {
      title: '相关订单',
      value: !!(student_order_id || stock_record?.id) && '查看订单',
      onPress: openOrder,
    },
    { title: '收支账户', value: payment.account_desc },
    { title: '支付方式', value: payment.way !== 'self' && payment.method },
    { title: '交易时间', value: timeOf(payment.finish_time) },
    { title: '操作人', value: payment.op_user?.name },
    { title: '创建时间', value: timeOf(payment.create_time) },
    { title: '会计分录', value: recognition(detail) },
  ];

  // The table above already refers to this function, which works because function declarations are
  // hoisted. A student order comes before a stock record if a payment has both.
  function openOrder() {
    if (student_order_id) jumpPage(navigation, 'student_order_detail', { student_order_id });
    else if (stock_record) {
      const stock_record_id = stock_record.id;
      jumpPage(navigation, 'sundry_stock_in_out_record_detail', { stock_record_id });
    }
  }
  return (
    <View>
      {!!student?.id && <InfoLine title="学员" value={<Person of={student} look={text.body} />} />}
      {facts.map((fact) => !!fact.value && <InfoLine key={fact.title} {...fact} />)}
    </View>
  );
}

/** Where and when money that was entered by hand counts. */
function recognition({ payment, financial_account, ledgers = [], ...detail }: PaymentDetailReply) {
  const isMultiple = payment.accounting_type === 'multiple';
  // Besides ruling out other payments, this makes sure that there is a category and at least one
  // batch, on which ledgers[0] below relies.
  const isKnown = isByHand(payment) && financial_account?.id && ledgers.length;
  // Batches are shown even without the advanced data, a single day only with it.
  if (!isKnown || !(detail.advanced_financial_data_analysis || isMultiple)) return '';
  const { account_desc = '', instant } = financial_account;
  const dayOf = (seconds: number) => `(${formatTime(seconds, 'YYYY-MM-DD')})`;
  // An instant category shows just the day of the first batch, even when the payment is marked as
  // multiple.
  if (instant || !isMultiple) return account_desc + dayOf(ledgers[0].recg_time);
  const batches = ledgers.map(({ recg_time, amount }) => `${moneyOf(amount)} ${dayOf(recg_time)}`);
  // Each batch has a line of its own under the heading: two batches give three lines.
  return [`分批确认为「${account_desc}」:`, ...batches].join('\n');
}
