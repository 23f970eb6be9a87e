import { createContext, useContext } from 'react';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { MonthHeader } from '../../common/list/MonthHeader';
import { chooseMonth } from '../../common/time/chooseMonth';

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
  return (
    <MonthHeader title={month} onPress={async () => didSelectDate(await chooseMonth(month))}>
      <Text style={text.small}>共{counts[month] ?? 0}节课</Text>
    </MonthHeader>
  );
}
