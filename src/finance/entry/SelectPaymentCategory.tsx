/*
 * Loads the categories for one direction of money and lets the user pick one from a bottom sheet.
 * The list is fetched first, and the sheet opens only when there is something in it; the tapped
 * row closes it with its category, which the caller gets as the result.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { type Closable, useModal } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { getFinanceCashFlowAccountList } from '../FinanceApi';
import type { FlowCategory } from '../FinancePayment';

interface Props extends Closable<FlowCategory> {
  categories: FlowCategory[];
  chosen?: number;
}

const SelectPaymentCategory = ({ categories, chosen, close }: Props) => (
  <CommonBottomSheet
    title="选择交易类别"
    dataSource={categories}
    renderItem={(category) => (
      <OptionRow
        name={category.name}
        chosen={category.id === chosen}
        onPress={() => close(category)}
      />
    )}
  />
);

/** Asks what money came from or goes to. */
export function useSelectPaymentCategory() {
  const openModal = useModal();
  return async (manual_direction: 'add' | 'sub', chosen?: number) => {
    const { list = [] } = await getFinanceCashFlowAccountList({ manual_direction });
    // With no categories the user sees a toast and the caller gets undefined.
    if (list.length) return openModal(SelectPaymentCategory, { categories: list, chosen });
    toast('暂无可选交易类别');
  };
}
