/*
 * Holds the form for one money entry, new or stored, and sends it once its fields pass the checks
 * in submit. Amounts are typed in yuan and turned into fen on each render. Day, category and
 * recognition depend on each other: changing the type clears the category, and changing category
 * or day can put the recognition back to a single batch. A new entry goes through sendOnce, while
 * a stored one is first compared with its present state on the server.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { localizedNames } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { AboveRows } from '../../common/controls/AboveRows';
import { Choices } from '../../common/controls/Choices';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { MoneyRow } from '../../common/form/MoneyRow';
import { PickedRow } from '../../common/form/PickedRow';
import { PicturedNote } from '../../common/form/PicturedNote';
import { Scroll } from '../../common/form/Scroll';
import { noteOf, usePicturedNote } from '../../common/form/usePicturedNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { type Day, todayIs } from '../../common/time/Day';
import { getOrgPaySetting } from '../../orders/StudentOrderApi';
import { useSelectSelfPayAccount } from '../accounts/SelectSelfPayAccount';
import {
  getFinancePaymentDetail,
  type PaymentDetailReply,
  requestAddFinancePayment,
  requestUpdateFinancePayment,
  type SentEntry,
} from '../FinanceApi';
import type { FinancePayment, FlowCategory } from '../FinancePayment';
import { usePaymentTime } from '../usePaymentTime';
import {
  atOnce,
  type Batch,
  batchesOf,
  ledgersOf,
  leftFor,
  movedTo,
  type Recognition,
} from './Recognition';
import { RecognitionCard } from './RecognitionCard';
import { useSelectPaymentCategory } from './SelectPaymentCategory';

/**
 * Without a payment the form makes a new entry; with one it edits that entry, and the other props
 * are its starting values.
 */
interface Props {
  /** An entry that is put right, with what stands beside it. */
  payment?: FinancePayment;
  financial_account?: FlowCategory;
  ledgers?: Batch[];
  advanced_financial_data_analysis?: boolean;
}

const TYPES = [
  { id: 'income', name: '收入' },
  { id: 'expense', name: '支出' },
] as const;

/** How much it was, and where and when it counts. */
const MONEY = [
  'type',
  'amount',
  'financial_account_id',
  'account_name',
  'finish_time',
  'accounting_type',
  'ledgers',
] as const;

/**
 * Brings a stored entry into the shape that is sent, so that the entry as opened, the entry as it
 * is now and the form's own can be compared field by field. The sign is dropped because type
 * already tells the direction: -5000 with expense becomes 5000 with expense.
 */
const fieldsOf = (
  { payment, financial_account }: Pick<PaymentDetailReply, 'payment' | 'financial_account'>,
  ledgers: Batch[],
): SentEntry => {
  const {
    subject = '',
    type,
    amount,
    channel = '',
    finish_time,
    accounting_type = 'single',
  } = payment;
  return {
    subject,
    type: type === 'expense' ? type : 'income',
    amount: Math.abs(amount),
    financial_account_id: financial_account?.id ?? 0,
    account_name: channel,
    finish_time,
    accounting_type,
    ledgers: ledgersOf({ accounting_type, ledgers }),
    ...noteOf(payment),
  };
};

/** Enters money that came or went beside orders, or puts such an entry right. */
export default function AddPayment({
  payment,
  financial_account,
  ledgers = [],
  advanced_financial_data_analysis: isAdvanced = false,
}: Props) {
  const goBack = useGoBack();
  // The texts name what a repeated sending might bring about, an entry already made, and the place
  // where the user can look for it.
  const sendOnce = useSendOnce({ done: '可能已入账', seen: '财务流水' });
  const timeOf = usePaymentTime();
  const selectCategory = useSelectPaymentCategory();
  const selectAccount = useSelectSelfPayAccount();
  // The day the form starts from. It is kept beside the chosen day so that submit can tell whether
  // the day was changed.
  const known = payment?.finish_time ? formatTime(payment.finish_time, 'YYYY-MM-DD') : todayIs();

  const [type, setType] = useState<SentEntry['type']>(
    payment?.type === 'expense' ? 'expense' : 'income',
  );
  const [typed, setTyped] = useState(payment ? `${Math.abs(payment.amount) / 100}` : '');
  const [subject, setSubject] = useState(payment?.subject ?? '');
  const [category, setCategory] = useState(financial_account);
  const [account_name, setAccount] = useState(payment?.channel ?? '');
  const [day, setDay] = useState<Day>(known);
  // There has to be at least one batch, so an entry without ledgers gets one that counts from the
  // known day.
  const [recognition, setRecognition] = useState<Recognition>({
    accounting_type: payment?.accounting_type ?? 'single',
    ledgers: ledgers.length ? ledgers : atOnce(known).ledgers,
  });
  const note = usePicturedNote(payment);

  // Empty text gives 0 and text that is no number gives NaN. Both are falsy, so one test of amount
  // covers them, here and in submit.
  const amount = Math.round(Number(typed) * 100);
  /** Others find it plain that money counts when it comes. */
  const isTold = isAdvanced || payment?.accounting_type === 'multiple';

  // Categories are chosen from a list for income or for expense, so one chosen for the other type
  // can't stay. Pressing the present type again must not clear it, hence the early return.
  function changeType(next: typeof type) {
    if (next === type) return;
    setType(next);
    changeCategory(undefined);
  }
  function changeCategory(next?: FlowCategory) {
    // Choosing the same category again keeps the batches already entered. An undefined category
    // gets past this check, which is what changeType relies on.
    if (next && next.id === category?.id) return;
    setCategory(next);
    // How money may be recognised depends on the category, so batches made for the former one are
    // given up for a single one on the chosen day.
    setRecognition(atOnce(day));
  }
  async function chooseCategory() {
    const chosen = await selectCategory(type === 'income' ? 'add' : 'sub', category?.id);
    if (chosen) changeCategory(chosen);
  }
  async function chooseAccount() {
    // Fetched at each press, so the choice is made from the accounts as they are at that moment.
    const { self_accounts } = await getOrgPaySetting({}, true);
    const account = await selectAccount(self_accounts, '选择收支账户');
    if (account) setAccount(account.name);
  }
  function changeDay(next: Day) {
    if (next === day) return;
    setDay(next);
    // Batches survive a new day only with the advanced analysis and a category that isn't instant.
    // In the other cases the result is a single batch on the new day.
    setRecognition(movedTo(next, recognition, { isAdvanced, category }));
  }

  const submit = useSubmit(async () => {
    // The checks run from the top and stop at the first failure, so the user sees one toast at a
    // time. Empty and zero amounts have separate messages, which is why typed is tested before
    // amount.
    if (!typed) return toast('请输入流水金额');
    if (!amount) return toast('流水金额不能为0');
    if (!subject.trim()) return toast('请输入描述');
    if (!category) return toast('请选择流水类别');
    if (!account_name) return toast('请选择收支账户');
    const { accounting_type } = recognition;
    // The amount can be lowered after batches were entered, so the sum is checked again here. Of
    // 10000 fen, batches of 6000 and 5000 leave -1000 and are refused; 6000 and 3000 leave 1000
    // and pass.
    if (accounting_type === 'multiple' && leftFor(amount, recognition.ledgers) < 0) {
      return toast('分批确认的金额超过了流水金额');
    }
    // With the day unchanged, finish_time keeps the stored moment exactly; only a new entry or
    // another day gets its time from timeOf. Otherwise correcting a description would also shift
    // the time of the entry.
    const entry = {
      subject,
      type,
      amount,
      financial_account_id: category.id,
      account_name,
      finish_time: (day === known && payment?.finish_time) || timeOf(day),
      accounting_type,
      ledgers: ledgersOf(recognition),
    };
    // The note's own fields arrive as more and are laid over the entry before it is sent.
    const isSaved = await note.save(async (more) => {
      const sent = { ...entry, ...more };
      if (!payment) return sendOnce(sent, requestAddFinancePayment);
      const { id: payment_id } = payment;
      // Three versions meet here: what the form sends, what it was opened with, and what the
      // server holds now. The last is loaded right before the update, since someone else may have
      // changed the entry while the form was open. MONEY names the fields that belong together in
      // that comparison.
      const given = fieldsOf({ payment, financial_account }, ledgers);
      const now = await getFinancePaymentDetail(payment_id, LOADING);
      const theirs = fieldsOf(now, batchesOf(now.ledgers));
      return requestUpdateFinancePayment({ ...keepTheirs(sent, given, theirs, MONEY), payment_id });
    });
    // Without a saved entry the form stays open and keeps what was typed.
    if (!isSaved) return;
    // Announced for new entries only; an edit ends without this event.
    if (!payment) emit('add_finance_payment_success');
    goBack();
  });

  // The card for recognition needs a category and an amount other than zero, as it works with
  // both. While it is hidden, the recognition held in state is still sent.
  return (
    <Page
      dropsTyped
      title={payment ? '编辑流水记录' : '新增流水记录'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <AboveRows>
            <Choices pairs options={localizedNames(TYPES)} chosen={type} onPress={changeType} />
          </AboveRows>
          <MoneyRow
            label="金额"
            placeholder="请输入金额"
            unit="元"
            value={typed}
            onChange={setTyped}
          />
          <PickedRow
            label="类别"
            placeholder="选择流水类别"
            value={category?.name}
            onPress={chooseCategory}
          />
          <FieldRow
            label="商品描述"
            placeholder="请输入商品描述"
            value={subject}
            onChange={setSubject}
          />
          {!!amount && (
            <PickedRow
              label="收支账户"
              placeholder="选择账户"
              value={account_name}
              onPress={chooseAccount}
            />
          )}
          <DayRow
            label="交易日期"
            title="选择交易日期"
            value={day}
            limits={{ last: todayIs(), years: [100, 0] }}
            onChange={changeDay}
          />
        </Rows>
        {isTold && category && !!amount && (
          <RecognitionCard
            category={category}
            amount={amount}
            day={day}
            value={recognition}
            onChange={setRecognition}
          />
        )}
        <PicturedNote {...note.input} placeholder="输入备注" />
      </Scroll>
    </Page>
  );
}
