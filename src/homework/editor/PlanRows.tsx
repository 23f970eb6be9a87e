/*
 * Edits the days of a plan, either a period with an end for check-in tasks or a start and a number
 * of parts for practice. Values live in the caller's form as Unix seconds, are turned into day
 * strings for the pickers, and go back through `change`. Both variants share the weekday row and
 * count their days with `taskDays`. When the plan is fixed, rows get no `onPress` and merely show
 * their values.
 */
import { useNavigation } from '@react-navigation/native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import { chooseDay } from '../../common/time/chooseDay';
import { daysFrom, moveDay, todayIs } from '../../common/time/Day';
import { taskDays, weekdaysText } from '../taskDays';
import type { AssignmentForm } from './AssignmentForm';

interface Props {
  form: AssignmentForm;
  change: (fresh: Partial<AssignmentForm>) => void;
  /** Once students have been told, the days stand. */
  isFixed: boolean;
}

const dayText = (time: number) => formatTime(time, 'YYYY-MM-DD ddd');
const dayOf = (time: number) => formatTime(time, 'YYYY-MM-DD');
/**
 * Gives the start of a day in Unix seconds. Together with `dayOf` it drops the time within the
 * day, so picked dates are stored alike.
 */
const startOf = (day: string) => dayjs(day).unix();
/**
 * A function and not a constant, so that the limit is counted from the present day each time a
 * picker opens.
 */
const inFourYears = () => moveDay(todayIs(), 48, 'month');

function WeekdaysRow({ form, change, isFixed }: Props) {
  const navigation = useNavigation();
  const open = () =>
    jumpPage(navigation, 'byweekday_list', {
      byweekday: form.byweekday,
      // The weekday page calls this at each toggle, so the form is up to date before that page is
      // left.
      onChange: (byweekday) => change({ byweekday }),
    });
  return (
    <PickedRow
      label="频次"
      value={LocalizedString(weekdaysText(form.byweekday))}
      onPress={isFixed ? undefined : open}
    />
  );
}

/** From when to when a check-in task goes on, and on which days. */
export function CheckInDays(props: Props) {
  const { form, change, isFixed } = props;
  const { start_date, end_date } = form;
  // Both ends count: a start on the 1st and an end on the 7th with all weekdays chosen make 7. At
  // 0 the note below is left out.
  const count = taskDays(form).length;

  async function pickStart() {
    const days = daysFrom(todayIs(), 60);
    const options = days.map((day) => dayText(startOf(day)));
    // A start that isn't among the days on offer gives -1, which is lifted to 0, so the wheel
    // opens on its first option.
    const chosen = Math.max(0, days.indexOf(dayOf(start_date)));
    const place = await chooseOnWheel({ title: '开始日期', options, chosen });
    // The wheel answers with a position. It fits `days` because `options` was mapped from it in
    // the same order.
    change({ start_date: startOf(days[place]) });
  }
  async function pickEnd() {
    // The start itself is the first day allowed, so a task can last a single day.
    const limits = { first: dayOf(start_date), last: inFourYears() };
    change({ end_date: startOf(await chooseDay('结束日期', dayOf(end_date), limits)) });
  }
  return (
    <>
      <FormNote heavy>打卡周期</FormNote>
      <Rows>
        <PickedRow
          label="开始日期"
          value={dayText(start_date)}
          onPress={isFixed ? undefined : pickStart}
        />
        <PickedRow
          label="结束日期"
          value={dayText(end_date)}
          onPress={isFixed ? undefined : pickEnd}
        />
        <WeekdaysRow {...props} />
      </Rows>
      {count > 0 && (
        <FormNote>
          <WithFigures style={text.small} figure={text.state}>
            {`含开始和结束日期 ，共${count}次`}
          </WithFigures>
        </FormNote>
      )}
    </>
  );
}

/** When practice begins and, if it has several parts, on which days they follow. */
export function PracticeDays({ count, ...props }: Props & { count: number }) {
  const { form, change, isFixed } = props;
  const { start_date, byweekday } = form;
  // One part has no days to follow, so `last` is false and the note is hidden. With a count of 2,
  // a start on a Monday and only Mondays chosen, it is the Monday a week later.
  const last = count > 1 && taskDays({ start_date, byweekday, count }).at(-1);

  async function pickStart() {
    const limits = { first: todayIs(), last: inFourYears() };
    change({ start_date: startOf(await chooseDay('开始日期', dayOf(start_date), limits)) });
  }
  return (
    <>
      <Rows>
        <PickedRow
          label="开始日期"
          value={dayText(start_date)}
          onPress={isFixed ? undefined : pickStart}
        />
        {count > 1 && <WeekdaysRow {...props} />}
      </Rows>
      {!!last && (
        <FormNote>
          <WithFigures style={text.small} figure={text.state}>
            {`预计最后一次${formatTime(last, 'MM.DD ddd')}`}
          </WithFigures>
        </FormNote>
      )}
    </>
  );
}
