/*
 * A bottom sheet with one number field, filled at first with the usual count. What is typed is
 * cleaned and checked against the upper limit before it reaches the state, and the button closes
 * the sheet with that text, or shows a toast while the field is empty.
 */
import { useState } from 'react';
import { toast } from '../app/NativeUtils/feedback';
import type { Closable } from '../app/useModal';
import { useModalFocus } from '../app/useModalFocus';
import type { CardCategory } from '../common/CardCategory';
import { qxNumberRegex } from '../common/CommonUtils/numberInput';
import { Rows } from '../common/controls/Rows';
import { FieldRow } from '../common/form/FieldRow';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetButton } from '../common/sheet/SheetButton';

interface Props extends Closable<string> {
  /** What is taken off usually. */
  count?: number;
  /** What the student pays with. */
  use_type?: CardCategory;
}

const MOST = 9999.99;

/** Asks what a sign takes off the card this time. Answers with the number as it was typed. */
export function CustomUsedCountModal({ count = 0, use_type, close }: Props) {
  // Kept as text, not as a number, since the text itself is the answer.
  const [text, setText] = useState(String(count));
  const isMoney = use_type === 'fee';

  // Too large a number is refused, not cut: at 10000 the field keeps what it had before. An empty
  // text counts as 0 here, so the field can be cleared.
  function change(typed: string) {
    const number = qxNumberRegex(typed, 2);
    if (Number(number) > MOST) toast(`最大输入${MOST}`);
    else setText(number);
  }

  return (
    <CommonBottomSheet title="自定义扣课数签到">
      <Rows bare>
        <FieldRow
          {...useModalFocus()}
          label="扣课数"
          value={text}
          onChange={change}
          keyboardType="decimal-pad"
          {...LABELS[use_type ?? 'duration']}
        />
      </Rows>
      <SheetButton
        onPress={() => (text ? close(text) : toast(isMoney ? '请输入扣费金额' : '请输入扣课数'))}
      />
    </CommonBottomSheet>
  );
}

/**
 * Without a `use_type` the field takes the `duration` entry, which adds neither placeholder nor
 * unit.
 */
const LABELS: Record<CardCategory, { placeholder?: string; unit?: string }> = {
  class_hour: { placeholder: '输入课时数', unit: '课时' },
  fee: { placeholder: '输入储值金额', unit: '元储值额' },
  duration: {},
};
