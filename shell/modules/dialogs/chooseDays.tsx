/*
 * Asks for one day, or for the first and last day of a span, on a month calendar. Two states carry
 * it: the chosen days, at most two and in order, and the first of the month on show. Tapping a day
 * changes the choice, the arrows move only the month, and the button at the foot answers with both
 * ends. All dates are local midnights, so they can be compared as numbers.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronsLeft from 'lucide-react-native/icons/chevrons-left';
import ChevronsRight from 'lucide-react-native/icons/chevrons-right';
import { useState } from 'react';
import { LocalizedString } from '../../../src/app/LocalizationUtils';
import { icon } from '../../../src/app/look';
import { dateText } from '../dateText';
import { type Answer, openDialog } from './openDialog';
import { Sheet } from './Sheet';

interface Props {
  /** One day instead of a first and a last one. */
  single?: boolean;
  /** Days after today can be chosen too. */
  future?: boolean;
  /** Chosen at first. */
  day?: Date;
}

/** Resolves with the first and the last chosen day, each at its midnight. */
export const chooseDays = (props: Props) =>
  openDialog<[Date, Date]>('sheet', (answer) => <DaysSheet {...props} answer={answer} />);

/**
 * Counts in calendar days, not in 24 hours, so a clock change can't shift the result. Days beyond
 * the month roll over: 31 January and 1 day give 1 February.
 */
const midnight = (date: Date, days = 0) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);
/**
 * The day is set to 1 because 31 January moved by a month would otherwise roll over into March.
 */
const monthOf = (date: Date, months = 0) =>
  new Date(date.getFullYear(), date.getMonth() + months, 1);
const nameOf = (date: Date) => dateText(date).slice(0, 10);

const PAGES = [
  { name: '上一年', months: -12, Icon: ChevronsLeft },
  { name: '上个月', months: -1, Icon: ChevronLeft },
  { name: '下个月', months: 1, Icon: ChevronRight },
  { name: '下一年', months: 12, Icon: ChevronsRight },
];

/**
 * Only the first button gets a grid column and the others follow it. The week begins on Monday, so
 * getDay()'s 0 for Sunday becomes 7.
 */
function DaysSheet({ single, future, day, answer }: Props & { answer: Answer<[Date, Date]> }) {
  const today = midnight(new Date());
  const [days, setDays] = useState(day ? [midnight(day)] : []);
  const [month, setMonth] = useState(monthOf(day ?? today));
  // One chosen day is both first and last. With none both are undefined, so no day compares as
  // pressed and the button stays disabled.
  const [first, last = first] = days;

  function choose(chosen: Date) {
    // Tapping the 12th and then the 5th gives 5 to 12; a third tap starts over with one day.
    const isSecond = !single && days.length === 1;
    setDays(isSecond ? [first, chosen].sort((a, b) => Number(a) - Number(b)) : [chosen]);
  }

  return (
    <Sheet title={single ? '选择日期' : '选择起止日期'} onClose={answer}>
      <div className="month">
        {PAGES.map(({ name, months, Icon }) => (
          <button
            key={name}
            type="button"
            className="icon"
            aria-label={name}
            disabled={!future && monthOf(month, months) > today}
            onClick={() => setMonth(monthOf(month, months))}
          >
            <Icon {...icon.small} />
          </button>
        ))}
        <b>{`${month.getFullYear()}年${month.getMonth() + 1}月`}</b>
      </div>
      <div className="days">
        {[...'一二三四五六日'].map((weekday) => (
          <span key={weekday}>{weekday}</span>
        ))}
        {daysOf(month).map((date, index) => (
          <button
            key={nameOf(date)}
            type="button"
            aria-label={nameOf(date)}
            aria-current={Number(date) === Number(today) ? 'date' : undefined}
            aria-pressed={date >= first && date <= last}
            className={days.some((end) => Number(end) === Number(date)) ? 'end' : ''}
            disabled={!future && date > today}
            style={{ gridColumnStart: index ? undefined : date.getDay() || 7 }}
            onClick={() => choose(date)}
          >
            {date.getDate()}
          </button>
        ))}
      </div>
      <footer>
        <button
          type="button"
          className="primary"
          disabled={!first}
          onClick={() => answer([first, last])}
        >
          {LocalizedString('确定')}
        </button>
      </footer>
    </Sheet>
  );
}

function daysOf(month: Date) {
  // The day before the next month's first: for February 2024 that is 1 March less one day, so 29.
  const count = midnight(monthOf(month, 1), -1).getDate();
  // Needs the first of the month, as the index is added to its day.
  return Array.from({ length: count }, (_, index) => midnight(month, index));
}
