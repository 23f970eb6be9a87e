/*
 * Lets the user pick a full mark on a wheel, whose last option opens a field for a number of their
 * own. The current mark is first turned into text, as the wheel's options are texts, and the
 * answer is a number or undefined.
 */
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';

const TOTALS = ['150', '120', '100', '50', '30', '20', '10', '5'];
const USUAL = '100';

/** Asks for a full mark: a usual one, or any from 2 to 999. */
export function useSelectScore() {
  const openModal = useModal();
  return async (current?: number | string) => {
    const total = totalText(current);
    // A mark that isn't usual, say 80, is added at the end, so the wheel can start on it.
    const totals = TOTALS.includes(total) ? TOTALS : [...TOTALS, total];
    const options = [...totals, LocalizedString('自定义')];
    const chosen = totals.indexOf(total);
    const place = await chooseOnWheel({ title: '修改总分', options, chosen });
    // With the 8 usual marks, places 0 to 7 are marks and place 8 is the user's own.
    if (place < totals.length) return Number(totals[place]);

    const typed = await openModal(CommonAlertInput, {
      title: '请输入自定义分数',
      text: total,
      placeholder: '请输入自定义分数',
      keyboardType: 'number-pad',
      // The window stays open until the number fits. An empty text counts as 0 and is refused.
      onConfirm(text, closeModal) {
        const isWithin = Number(text) >= 2 && Number(text) <= 999;
        if (isWithin) closeModal();
        else toast('请输入2-999区间数字');
      },
    });
    return typed ? Number(typed) : undefined;
  };
}

/**
 * Falls back to 100 when there is no mark to begin with.
 */
function totalText(given?: number | string) {
  const total = new QXPriceYuanDecimal(given);
  return total.isNotNull ? String(total.toYuanNumber()) : USUAL;
}
