import { createContext, useContext } from 'react';
import { text } from '../../app/look';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { MonthHeader } from '../../common/list/MonthHeader';

interface Months {
  /** How many lessons each has. */
  counts: Record<string, number | undefined>;
  /** Lists the lessons from another month on: "YYYY-MM". */
  didSelectDate: (month: string) => void;
}
export const Months = createContext<Months>({ counts: {}, didSelectDate: () => {} });

/** Over the lessons of a month; it leads to any other one. */
export function ClassAllLessonsHeader({ title: month }: { title: string }) {
  const { counts, didSelectDate } = useContext(Months);
  const choose = () =>
    SelectDateModule.show(
      {
        title: '选择日期',
        style: { year: true, month: true },
        selectDate: `${dayjs(month).unix()}`,
      },
      (seconds) => didSelectDate(formatTime(seconds, 'YYYY-MM')),
    );
  return (
    <MonthHeader title={month} onPress={choose}>
      <Text style={text.small}>共{counts[month] ?? 0}节课</Text>
    </MonthHeader>
  );
}
