/*
 * Shows one payment with its facts, its note and its reconciliation, all drawn from a single
 * loaded reply. What can be done depends on where the payment came from: an entry by hand is
 * edited or deleted as a whole from the menu, unless the reply is read only, while for other
 * payments just the note can be written. Reconciling goes through a modal and loads the page
 * again; deleting leads back to the page before.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, text } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { chooseAction } from '../../common/choose';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Card } from '../../common/controls/Card';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { batchesOf } from '../entry/Recognition';
import {
  getFinancePaymentDetail,
  type PaymentDetailReply,
  requestDeletePayment,
} from '../FinanceApi';
import { isByHand } from '../FinancePayment';
import { FlowAmount } from './FlowAmount';
import { PaymentFacts } from './PaymentFacts';
import { ReconciliationMark, reconciliationText } from './ReconciliationMark';
import { ReconciliationModal } from './ReconciliationModal';

/**
 * Shown only for payments that weren't entered by hand. A status that isn't listed here gives
 * undefined, and its line stays empty.
 */
const STATES: Partial<Record<string, string>> = {
  PAID: '交易成功',
  REFUNDED: '退款成功',
  REFUND_IN_PROGRESS: '退款中',
};

/** One entry of the flow of money: what it was for, its note, and whether it was found on its account. */
export default function PaymentDetail({ payment_id }: { payment_id: number }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const load = useLoad((loading) => getFinancePaymentDetail(payment_id, loading), {
    of: 'payment',
  });

  // The form is filled from load.latest() and not from the reply on the screen. When that gives
  // nothing, the user stays on this page.
  async function edit() {
    const fresh = await load.latest();
    if (!fresh) return;
    const { payment, financial_account, ledgers, advanced_financial_data_analysis } = fresh;
    jumpPage(navigation, 'add_payment', {
      payment,
      financial_account,
      ledgers: batchesOf(ledgers),
      advanced_financial_data_analysis,
    });
  }
  // The order matters: goBack runs only once the request has succeeded, so a deletion that fails
  // leaves the payment on the screen.
  const remove = useSubmit(async () => {
    if (!(await ask('确定删除此条记录？'))) return;
    await requestDeletePayment(payment_id);
    goBack();
  });
  async function reconcile({ payment_reconciliation }: PaymentDetailReply) {
    // A payment that was never reconciled has no record, hence the empty object. An earlier note
    // is handed to the modal, so that a new answer doesn't lose it.
    const { note } = payment_reconciliation ?? {};
    // The modal gives a result only after the new status was sent. Closing it in any other way
    // loads nothing.
    if (await openModal(ReconciliationModal, { payment_id, note })) load.reload(undefined, false);
  }

  return (
    <Page
      title=""
      right={
        load.data &&
        !load.data.read_only &&
        isByHand(load.data.payment) && (
          <IconButton
            icon={Ellipsis}
            label="更多"
            onPress={() => chooseAction({ 编辑: edit, 删除: remove })}
          />
        )
      }
    >
      <Loaded {...load}>
        {(detail) => (
          <Scroll>
            <Card>
              <View style={styles.head}>
                <FlowAmount amount={detail.payment.amount} style={text.figure} />
                {!isByHand(detail.payment) && (
                  <Text style={text.small}>{STATES[detail.payment.status ?? '']}</Text>
                )}
              </View>
              <PaymentFacts detail={detail} />
            </Card>
            <PaymentNote {...detail} />
            <Reconciliation {...detail} onPress={() => reconcile(detail)} />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/** What nobody has told yet, on a card of its own. */
const ToFill = (row: { title: string; value: string; onPress: () => void }) => (
  <Rows>
    <ListRow {...row} />
  </Rows>
);

/** The note of an entry by hand is written with the entry, any other here. */
function PaymentNote({ payment, view_config }: PaymentDetailReply) {
  const navigation = useNavigation();
  const { id, note, attachments = [] } = payment;
  // Attachments alone count as a note, so a payment with a picture and no text gets the full card.
  const hasNote = !!note || attachments.length > 0;
  // Only an explicit false forbids the change: when view_config or its flag is absent, the note
  // can be written. Reconciliation works the other way round and needs its flag to be set.
  const canChange = !isByHand(payment) && view_config?.can_change_note !== false;
  // With nothing to show and nothing to offer there is no card. Past this line, a payment without
  // a note is one that may get it, so the row to fill it in needs no further test.
  if (!canChange && !hasNote) return null;
  // The present note and attachments go along, so that the page can start from them.
  const write = () => jumpPage(navigation, 'self_pay_note', { payment_id: id, note, attachments });
  if (!hasNote) return <ToFill title="备注" value="填写备注" onPress={write} />;
  return (
    <Card title="备注" right={canChange && <ArrowLink title="修改备注" onPress={write} />}>
      {!!note && <Text style={text.body}>{note}</Text>}
      <AttachmentsView
        style={note ? styles.under : undefined}
        attachments={attachments}
        playAudioKey={`paymentId:${id}`}
      />
    </Card>
  );
}

/**
 * Has three outcomes: a card when the state is known, a row that offers to reconcile when it isn't
 * but the user may do so, and nothing otherwise. The default covers a payment without a record.
 */
function Reconciliation({
  payment_reconciliation: known = {},
  view_config,
  onPress,
}: PaymentDetailReply & { onPress: () => void }) {
  const may = view_config?.can_reconciliation;
  // The text doubles as the test for a known state. A status without a text is treated like a
  // payment that nobody has looked for.
  const state = reconciliationText(known);
  if (!state) return may && <ToFill title="对账情况" value="去对账" onPress={onPress} />;
  const { note, op_staff, create_time } = known;
  // Either part can be missing. Empty ones are filtered out before joining, so a lone name or time
  // stands without a dot beside it.
  const who = [op_staff?.name, create_time && formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')];
  return (
    <Card title="对账情况" right={may && <ArrowLink title="修改" onPress={onPress} />}>
      <View style={styles.lines}>
        <View style={styles.state}>
          <ReconciliationMark {...known} />
          <Text style={text.bodyName}>{state}</Text>
        </View>
        {!!note && <Text style={text.body}>备注：{note}</Text>}
        <Text style={styles.who}>{who.filter(Boolean).join(' · ')}</Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { gap: 4, paddingBottom: 16 },
  under: { marginTop: 8 },
  lines: { gap: 4 },
  state: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  who: { ...text.caption, color: color.mute },
});
