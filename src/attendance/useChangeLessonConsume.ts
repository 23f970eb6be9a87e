import { range } from 'es-toolkit/math';
import { LocalizedString } from '../app/LocalizationUtils';
import { toast } from '../app/NativeUtils/feedback';
import { useModal } from '../app/useModal';
import type { CardCategory } from '../common/CardCategory';
import { chooseOnWheel } from '../common/chooseOnWheel';
import { CommonAlertInput } from '../common/sheet/CommonAlertInput';

const HOURS = range(0, 17).map((half) => String(half / 2));

export interface ConsumeWords {
  /** Asks for the yuan. */
  feeTitle?: string;
  /** A larger number becomes this one, and a toast says so. */
  max?: number;
}
const FEE = '设置本节的扣费金额\n单位(元)';
export const MOST_CONSUMED = 99_999.99;

/**
 * Asks what one lesson takes off a card, in class hours or in yuan. Cards for a time have nothing
 * to ask for.
 *
 *   const changeLessonConsume = useChangeLessonConsume();
 *   const count = await changeLessonConsume('class_hour', 1.5);
 *   if (count === undefined) return;
 */
export function useChangeLessonConsume() {
  const openModal = useModal();

  async function askNumber(title: string, placeholder: string, text: string, max?: number) {
    const typed = await openModal(CommonAlertInput, {
      title: LocalizedString(title),
      placeholder: LocalizedString(placeholder),
      text,
      keyboardType: 'decimal-pad',
      dot_num: 2,
      max,
      onConfirm: (typed, closeModal) =>
        Number(typed) > MOST_CONSUMED ? toast('数值过大,请重新输入') : closeModal(),
    });
    return typed ? Number(typed) : undefined;
  }

  async function askHours(count: number, max?: number) {
    const present = String(count);
    const options = HOURS.includes(present) ? HOURS : [...HOURS, present];
    const place = await chooseOnWheel({
      title: LocalizedString('修改扣课数'),
      options: [...options, LocalizedString('自定义')],
      chosen: options.indexOf(present),
      unit: LocalizedString('课时'),
    });
    if (place < options.length) return Number(options[place]);
    return askNumber('请输入自定义课时', '输入自定义课时数', present, max);
  }

  return async (
    category?: CardCategory,
    count?: number,
    { feeTitle = FEE, max }: ConsumeWords = {},
  ) => {
    if (category === 'class_hour') return askHours(count ?? 1, max);
    if (category !== 'fee') return;
    return askNumber(feeTitle, '输入金额', String(count ?? ''), max);
  };
}
