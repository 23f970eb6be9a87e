/*
 * Loads what still waits for the student and lets each count be lowered by stepper or keyboard
 * before it is sent. Just the changed counts are kept in state; a row without one stands for all
 * that wait. On submit the counts above zero go through the note, which adds its own fields, and
 * then through `sendOnce`. A refusal reloads the list while note and counts stay, whereas a
 * missing answer leaves the list as it is, so that the same request can be repeated.
 */
import { useState } from 'react';
import { type ApiError, QUIETLY } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { isUnanswered } from '../../app/request1';
import { useModal } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { PicturedNote } from '../../common/form/PicturedNote';
import { Scroll } from '../../common/form/Scroll';
import { usePicturedNote } from '../../common/form/usePicturedNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { CommonKeyboardInputModal } from '../../common/sheet/CommonKeyboardInputModal';
import {
  getWaitReceivedSundries,
  receivedStudentOrdersSundries,
  type WaitingSundry,
} from '../../orders/StudentOrderApi/handOut';
import { CountedSundryRow } from '../CountedSundryRow';
import { StockText } from '../StockText';

/** Hands out what a student has bought, all of it or a part. */
export default function ReceivedSundries({ student_order_id }: { student_order_id: number }) {
  const goBack = useGoBack();
  const openModal = useModal();
  const note = usePicturedNote();
  const sendOnce = useSendOnce({ done: '可能已领取', seen: '订单详情' });
  const waiting = useLoad((loading) => getWaitReceivedSundries({ student_order_id }, loading), {
    again: false, // what got no reply is sent again as it was
  });
  /** How many are handed out now, where it isn't all that wait. */
  const [counts, setCounts] = useState<Record<number, number>>({});
  // Caps a kept count by what waits now, as a reload may have lowered that: with 3 chosen and 1
  // left it gives 1. A chosen 0 stays 0, because `??` falls back for a missing count alone.
  const countOf = ({ sundry_instance_id: id, wait_received_count: most }: WaitingSundry) =>
    Math.min(counts[id] ?? most, most);

  // Stepper and keyboard both end here, so the range from 0 to what waits is checked in one place.
  // A count outside it is refused with a toast and the old one stays, not the nearest one allowed.
  function change(row: WaitingSundry, count: number) {
    const { title, unit = '', wait_received_count: most } = row;
    if (count > most) return toast(`最多可领取${most}${unit}${title}`);
    if (count < 0) return toast(`最少可领取0${unit}${title}`);
    setCounts({ ...counts, [row.sundry_instance_id]: count });
  }
  async function type(row: WaitingSundry) {
    const given = { count: countOf(row), maxNumber: row.wait_received_count };
    const typed = await openModal(CommonKeyboardInputModal, {
      ...given,
      placeholder: '输入购买数量',
    });
    // Undefined means that nothing was entered; a typed 0 must still get through.
    if (typed !== undefined) change(row, typed);
  }

  const submit = useSubmit(async () => {
    const rows = waiting.data?.sundry_items ?? [];
    // Asks for loaded data first, or a list not yet there would pass for one that is all handed
    // out.
    if (waiting.data && !rows.some((row) => row.wait_received_count)) {
      toast('已全部领取');
      return goBack();
    }
    // `countOf` serves as the test, so rows brought down to 0 drop out of the request.
    const given = rows.filter(countOf);
    if (!given.length) return toast('请添加要领取的杂费');
    const sundry_items = given.map((row) => ({
      sundry_instance_id: row.sundry_instance_id,
      count: countOf(row),
    }));
    const isSaved = await note
      .save((more) =>
        sendOnce({ student_order_id, ...more, sundry_items }, receivedStudentOrdersSundries),
      )
      .catch((error: ApiError) => {
        // Reloading after a missing answer could change the counts, and the next try would no
        // longer equal the first. The error is thrown on in both cases, so `useSubmit` still
        // learns of it.
        if (!isUnanswered(error)) waiting.reload(undefined, QUIETLY); // a colleague was quicker
        throw error;
      });
    if (isSaved) goBack();
  });

  return (
    <Page title="办理领取" right={<HeaderButton title="提交" onPress={submit} />}>
      <Loaded {...waiting}>
        {({ sundry_items = [] }) => (
          <Scroll>
            <Rows>
              {sundry_items.map((row) => (
                <CountedSundryRow
                  key={row.sundry_instance_id}
                  sundry={row}
                  count={countOf(row)}
                  onChange={(count) => change(row, count)}
                  onType={() => type(row)}
                >
                  {row.sundry_instance?.stock_count !== undefined && (
                    <StockText stock_count={row.sundry_instance.stock_count} unit={row.unit} />
                  )}
                </CountedSundryRow>
              ))}
            </Rows>
            <PicturedNote {...note.input} max_count={5} placeholder="输入备注" />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
