/*
 * Edits one batch in a sheet and closes with the new batch when it is confirmed. Day and amount
 * are held as drafts, so the batch that was passed in stays unchanged, and a refused confirmation
 * leaves the sheet open with what was typed. The caller supplies the rules: the highest amount,
 * the range of days and which days are taken.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { NumberRow } from '../../common/form/NumberRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { Day } from '../../common/time/Day';
import type { Limits } from '../../common/time/limits';
import type { Batch } from './Recognition';

interface Props extends Closable<Batch> {
  batch: Batch;
  /** What can still be in it, in fen. */
  most: number;
  limits: Limits;
  isTaken: (day: Day) => boolean;
}

/** Asks from when on a part of the money counts, and how much it is. */
export function AddAccountingDateAmountModal({ batch, most, limits, isTaken, close }: Props) {
  const [recg_time, setDay] = useState(batch.recg_time);
  // Typed in yuan but kept in fen: 12345 becomes 123.45, and a batch without an amount starts
  // empty.
  const [typed, setTyped] = useState(batch.amount ? `${batch.amount / 100}` : '');
  function confirm() {
    if (!typed) return toast('请输入确认金额');
    // Rounding is needed because 19.99 * 100 gives 1998.9999999999998, not 1999. The check below
    // stops 0 and also NaN, from text that is no number.
    const amount = Math.round(Number(typed) * 100);
    if (!amount) return toast('确认金额不能为0');
    if (isTaken(recg_time)) return toast('同一天只能有一笔确认金额');
    close({ recg_time, amount });
  }
  return (
    <CommonBottomSheet>
      <Rows bare>
        <DayRow
          label="确认日期"
          title="选择确认日期"
          value={recg_time}
          limits={limits}
          onChange={setDay}
        />
        <NumberRow
          autoFocus={!batch.amount}
          label="确认金额"
          placeholder="请输入金额"
          unit="元"
          places={2}
          max={most / 100}
          value={typed}
          onChange={setTyped}
        />
      </Rows>
      <SheetButton onPress={confirm} />
    </CommonBottomSheet>
  );
}
