/*
 * A sheet for the count and the money of one purchase that leaves a card. It works on its own copy
 * of the row: each keystroke goes through the refund helpers, and what they answer is laid over
 * the row. Only 确定 hands the row back, once it passes the checks.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import { CARD_COUNTS, type CardCategory } from '../../common/CardCategory';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { changeAmountInput, changeCountInput } from '../../settlement/RefundQuantityUtils';
import { MOVED, type MoveOutRow } from './MoveOutRow';

interface Props extends Closable<MoveOutRow> {
  row: MoveOutRow;
  category: CardCategory;
}

/** How much of a purchase leaves the card, and for how much money. Answers with the row as it is then. */
export function SetMoveCountAndAmountModal({ row: given, category, close }: Props) {
  // The form's row stays as it was until close, so leaving the sheet discards the typing. Laying
  // the helper's answer over the old row keeps its id and title.
  const [row, setRow] = useState(given);
  const { count_decimal, amount_decimal, free_out_count_decimal, service_charge_decimal } = row;
  const { unit, places } = CARD_COUNTS[category];
  const { count, all } = MOVED[category];
  // Shown as a note under the count, and only when it isn't 0.
  const gift = free_out_count_decimal.toNumber();
  const charge = service_charge_decimal.toFenNumber();

  function confirm() {
    // A missing count and a count of 0 are told apart, each with its own message. The money must
    // be filled in, but may be 0.
    if (!count_decimal.isNotNull) return toast(`请输入转出${count}`);
    if (!amount_decimal.isNotNull) return toast('请输入转出金额');
    if (!count_decimal.toNumber()) return toast(`请输入转出${count}不能为0`);
    close(row);
  }

  return (
    <CommonBottomSheet title="设置转出数量">
      <Rows bare>
        <NumberRow
          label={`转出${count}`}
          placeholder={`输入${all}`}
          note={gift ? `含赠送${gift}${unit}` : ''}
          places={places}
          unit={unit}
          value={count_decimal.inputText}
          onChange={(typed) => setRow({ ...row, ...changeCountInput(typed, row) })}
        />
        <NumberRow
          label="转出金额(元)"
          note={charge > 0 ? `手续费¥${service_charge_decimal.toYuanString()}` : ''}
          placeholder="输入金额"
          places={2}
          value={amount_decimal.inputText}
          onChange={(typed) => setRow({ ...row, ...changeAmountInput(typed, row) })}
        />
      </Rows>
      <SheetButton title="确定" onPress={confirm} />
    </CommonBottomSheet>
  );
}
