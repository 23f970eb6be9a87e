/*
 * Shows the row for the amount that one lesson deducts, with a note on when it is taken, worded
 * for class hours or for money. The amount itself belongs to the parent, which gets each change
 * through `onChange`.
 */
import { DeductionRow } from '../../attendance/DeductionRow';
import { CARD_COUNTS, type CardCategory } from '../../common/CardCategory';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';

interface Props {
  use_type?: CardCategory;
  count: number;
  onChange: (count: number) => void;
}

const WORDS = {
  class_hour: { label: '每节课时数', note: '学生签到时则会扣相应课时' },
  fee: { label: '每节课费用', note: '学生签到时则会扣相应储值金额' },
};

/** What the lesson takes off the card. One for a time has nothing to deduct. */
export function OneDeductionRow({ use_type, count, onChange }: Props) {
  // Besides hiding the row for other cards and for an unknown kind, this narrows `use_type` to the
  // keys of WORDS, so the lookup after it finds its words.
  if (use_type !== 'class_hour' && use_type !== 'fee') return null;
  const { label, note } = WORDS[use_type];
  return (
    <>
      <Rows>
        <DeductionRow
          label={label}
          category={use_type}
          count={count}
          feeTitle="设置每节课的扣费金额（单位：元）"
          max={CARD_COUNTS.class_hour.max}
          onChange={onChange}
        />
      </Rows>
      <FormNote>{note}</FormNote>
    </>
  );
}
