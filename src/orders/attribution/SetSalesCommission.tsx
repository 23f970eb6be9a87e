/*
 * Edits the fixed sum that each seller gets for an order. The sums are held as typed text and
 * become decimals on submit, then fen for the requests. Where `order` names a saved order, they
 * are posted to it, and otherwise handed to the parent's callback. Before that, the saved state is
 * compared with what the page opened with, so that changes made elsewhere in the meantime are not
 * overwritten unnoticed.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { mayBeDone } from '../../app/sender';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { isAsShown } from '../../common/form/isAsShown';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestReceiptOrderChangeAchievementsOrCommissions } from '../../settlement/ReceiptOrderApi';
import { partsOf } from '../note/useNoteAndSales';
import type { SavedOrder } from '../SavedOrder';
import { studentOrderchangeCommissions } from '../StudentOrderApi';
import { savedNow } from '../savedNow';
import { type Commission, sentCommissions } from './Attribution';
import { type Share, ShareList } from './ShareList';

type Props = SavedOrder & {
  commissions?: Commission[];
  setSalesCommissions?: (commissions: Commission[]) => void;
};

/**
 * Passed to the list as its `max`; submitting does not check it again.
 */
const MOST = 10_000_000;

/** Gives those who sold an order a fixed sum each. */
export default function SetSalesCommission({
  commissions = [],
  setSalesCommissions,
  ...order
}: Props) {
  const goBack = useGoBack();
  // The initializer runs on the first render alone, so later changes of `commissions` don't
  // replace what has been typed. A missing amount starts as empty text.
  const [shares, setShares] = useState<Share[]>(() =>
    commissions.map(({ user_id, user_name, amount }) => ({
      id: user_id,
      name: user_name,
      typed: amount?.inputText ?? '',
    })),
  );

  const submit = useSubmit(async () => {
    // Empty text counts as missing, but a typed "0" does not. The first such person is named in
    // the toast and nothing is sent.
    const missing = shares.find(({ typed }) => !typed);
    if (missing) return toast(`请给${getUserNameStr(missing)}设置定额提成`);

    const edited = shares.map((share) => ({
      user_id: share.id,
      user_name: getUserNameStr(share),
      amount: new QXPriceYuanDecimal(share.typed),
    }));
    // A typed 12.5 leaves here as 1250 fen, while the callback below gets the decimals of
    // `edited`.
    const sent = sentCommissions(edited);
    const now = !mayBeDone() && (await savedNow(order));
    const theirs = now && sentCommissions(partsOf(now).commissions);
    // Compares the opening `commissions`, not the edited ones, with the saved ones, both in fen.
    // If they don't match, submitting ends here and the page stays open. Without a saved state to
    // compare, it goes on.
    if (theirs && !isAsShown(sentCommissions(commissions), theirs, '定额提成')) return;
    if (order.from === 'student_order_detail') {
      const { student_order_id } = order;
      await studentOrderchangeCommissions({ commissions: sent, student_order_id });
    } else if (order.from === 'receipt_order_detail') {
      const { receipt_order_id } = order;
      await requestReceiptOrderChangeAchievementsOrCommissions({
        commissions: sent,
        receipt_order_id,
      });
    } else setSalesCommissions?.(edited);
    // Reached after the awaited request has succeeded; if it throws, the page stays with the typed
    // sums.
    goBack();
  });

  return (
    <Page right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <ShareList shares={shares} onChange={setShares} unit="元" placeholder="0" max={MOST} />
      </Scroll>
    </Page>
  );
}
