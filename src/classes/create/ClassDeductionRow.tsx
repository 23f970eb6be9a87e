import { DeductionRow } from '../../attendance/DeductionRow';
import type { CountedCategory } from '../../common/CardCategory';

interface Props {
  category: CountedCategory;
  count?: number;
  onChange: (count: number) => void;
}

const LABELS = { class_hour: '默认每节消耗课时', fee: '默认每节扣费金额' };

/** What a lesson of a new class takes off the one kind of card that pays for it. */
export const ClassDeductionRow = (props: Props) => (
  <DeductionRow {...props} label={LABELS[props.category]} placeholder="输入金额" />
);
