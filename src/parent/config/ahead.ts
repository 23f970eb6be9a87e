/*
 * Converts a lead time such as "1d12h" into words, and lets the user pick another on wheels.
 */
import { ThreeWheelPickerViewModule } from '../../app/NativeUtils/modules';

/** How long before a lesson, as the school keeps it: "1d12h". */
function partsOf(ahead: string) {
  // Text of another form, such as '', yields no parts. "0d6h" does yield them, because the string
  // "0" is truthy; only the number 0 is not.
  const [, days, hours] = /^(\d+)d(\d+)h$/.exec(ahead) ?? [];
  return days ? { days: Number(days), hours: Number(hours) } : undefined;
}

const BEFORE = '上课开始前';

export function aheadText(ahead: string) {
  const parts = partsOf(ahead);
  if (!parts) return '';
  const { days, hours } = parts;
  const told = (days ? `${days}天` : '') + (hours ? `${hours}小时` : '');
  // "1d12h" reads without the prefix, while "0d0h" leaves `told` empty and reads as the prefix
  // alone.
  return days && hours ? told : BEFORE + told;
}

/**
 * Counts from 0, so a number is also its position on the wheel; 24 hours end at 23.
 */
const upTo = (count: number, unit: string) =>
  Array.from({ length: count }, (_, number) => `${number}${unit}`);

/** Asks for days and hours. Cancelled, it never resolves. */
export const chooseAhead = (present: string) =>
  new Promise<string>((resolve) => {
    const { days, hours } = partsOf(present) ?? { days: 0, hours: 0 };
    ThreeWheelPickerViewModule.show(
      {
        title: '选择时间',
        option1List: [BEFORE],
        option2List: upTo(91, '天'),
        option3List: upTo(24, '小时'),
        optionIndex1: 0,
        optionIndex2: days,
        optionIndex3: hours,
      },
      (chosen) => resolve(chosen.replace(BEFORE, '').replace('天', 'd').replace('小时', 'h')),
    );
  });
