/*
 * Lets the user pick when students are reminded: some of the times that the server offers, a fixed
 * hour on the day before, or not at all. The choice starts as what the server has marked as
 * selected, lives in the page while it is edited, and is sent as a whole by 提交, which then leaves
 * the page.
 */
import { range } from 'es-toolkit';
import { useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  getNotifySettingsLessonTimeBefores,
  type ReminderOptions,
  type ReminderTimes,
  requestEditNotifySettings,
} from '../OrgApi/rules';

const MOST = 2;
/**
 * range leaves out its end, so these are '7' to '21'. They are strings because the fixed hour is
 * one, with '' for none.
 */
const HOURS = range(7, 22).map(String);
const NEVER: ReminderTimes = { lesson_time_before: [], lesson_time_fixed_before: '' };

/**
 * Turns the server's options into the form in which the choice is sent: the ids of the selected
 * ones, and the hour or ''.
 */
const timesOf = ({ lesson_time_befores = [], lesson_time_fixed_before = '' }: ReminderOptions) => ({
  lesson_time_before: lesson_time_befores.filter(({ selected }) => selected).map(({ id }) => id),
  lesson_time_fixed_before,
});

/** When students are reminded of a lesson, at most twice. */
export default function SelectAutoSendLessonNotifyTime() {
  const goBack = useGoBack();
  const loaded = useLoad(getNotifySettingsLessonTimeBefores, { again: false });
  // Undefined until the first edit, and until then the loaded times apply. An edit stores the
  // complete choice, so the loaded one no longer matters.
  const [changed, setTimes] = useState<ReminderTimes>();
  const times = changed ?? timesOf(loaded.data ?? {});
  const { lesson_time_before: befores, lesson_time_fixed_before: hour } = times;
  // The fixed hour counts as one of the two: one offered time plus '8' makes 2, and a third is
  // refused.
  const count = befores.length + (hour ? 1 : 0);

  const submit = useSubmit(async () => {
    await requestEditNotifySettings(times);
    goBack();
  });

  // Only additions pass through here. Removing a time or changing the hour doesn't raise the
  // count, so those set the times directly and work at the limit too.
  function add(more: Partial<ReminderTimes>) {
    if (count >= MOST) toast('最多选择两个时间点提醒');
    else setTimes({ ...times, ...more });
  }
  const toggle = (id: number | string) =>
    befores.includes(id)
      ? setTimes({ ...times, lesson_time_before: befores.filter((one) => one !== id) })
      : add({ lesson_time_before: [...befores, id] });
  const setHour = (lesson_time_fixed_before: string) =>
    setTimes({ ...times, lesson_time_fixed_before });
  // Offered only while an hour is set. The wheel starts on it, '8' being position 1, or on the
  // first option if the hour isn't among them.
  async function chooseHour() {
    const place = await chooseOnWheel({
      title: '前一天的提醒时间点',
      options: HOURS.map((one) => `${one}点整`),
      chosen: Math.max(HOURS.indexOf(hour), 0),
    });
    setHour(HOURS[place]);
  }

  return (
    <Page right={loaded.data && <HeaderButton title="提交" onPress={submit} />}>
      <Loaded {...loaded}>
        {({ lesson_time_befores = [] }) => (
          <Scroll>
            <Rows>
              <OptionRow
                name={LocalizedString('无')}
                chosen={!count}
                onPress={() => setTimes(NEVER)}
              />
            </Rows>
            {lesson_time_befores.length > 0 && (
              <Rows>
                {lesson_time_befores.map(({ id, title }) => (
                  <OptionRow
                    key={id}
                    name={title}
                    chosen={befores.includes(id)}
                    onPress={() => toggle(id)}
                  />
                ))}
              </Rows>
            )}
            <Rows>
              <OptionRow
                name="前一天固定时间"
                chosen={!!hour}
                onPress={() => (hour ? setHour('') : add({ lesson_time_fixed_before: '8' }))}
              />
              {!!hour && <ListRow title="固定时间点" value={`${hour}:00`} onPress={chooseHour} />}
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
