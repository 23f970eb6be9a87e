/*
 * Lists the days from which a class numbers its lessons from 1 again, and lets them be added or
 * deleted. The loaded list is the only state: both actions send their request and then load it
 * anew, rather than editing it in place. A day that is there already is turned down before
 * anything is sent, and a deletion is confirmed first.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import {
  getClasseLessonResetTimes,
  type LessonResetTime,
  requestAddClasseLessonResetTime,
  requestDeleteClasseLessonResetTime,
} from '../../classes/ClassLessonApi';
import { ask } from '../../common/ask';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { chooseAction } from '../../common/choose';
import { AddRow } from '../../common/controls/AddRow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { chooseDay } from '../../common/time/chooseDay';

/** The days from which on the lessons of a class are numbered from 1 again. */
export default function ClassLessonResetTimes({ class_id = 0 }: { class_id?: number }) {
  // The loading argument is passed on from useLoad, so the hook decides it for each load.
  const loaded = useLoad((loading) => getClasseLessonResetTimes({ class_id }, loading));
  // Before the first reply there is no data, and days is then an empty list instead of an error.
  const { lesson_reset_times: days = [] } = loaded.data ?? {};

  async function add() {
    // The chosen day becomes Unix seconds, the unit in which reset_time is compared and sent.
    const reset_time = dayjs(await chooseDay('选择时间', undefined, { years: [10, 1] })).unix();
    // Equal means equal to the second, so a day counts as a duplicate only if it was stored as the
    // same moment.
    if (days.some((day) => day.reset_time === reset_time)) {
      return toast('已存在相同的时间，不能重复添加');
    }
    await requestAddClasseLessonResetTime({ class_id, reset_time });
    // Reached only once the request has succeeded. The reload also brings the new entry's id,
    // which its row needs as a key and remove needs to delete it.
    loaded.reload();
  }
  // Takes the whole entry but sends only its id, under the name reset_time_id. Choosing 删除 in the
  // row's menu leads here, and a no to the question ends it with nothing sent.
  async function remove({ id }: LessonResetTime) {
    if (!(await ask('确认删除此序号重排时间？'))) return;
    await requestDeleteClasseLessonResetTime({ reset_time_id: id });
    loaded.reload();
  }

  return (
    <Page>
      <Loaded {...loaded}>
        {() => (
          <Scroll>
            <FormNote>课节会以如下时间开始，重新从1计算序号</FormNote>
            <Rows>
              {days.map((day) => (
                <ListRow
                  key={day.id}
                  title={formatTime(day.reset_time, 'YYYY年MM月DD日')}
                  hideArrow
                  onPress={() => chooseAction({ 删除: () => remove(day) })}
                />
              ))}
              <AddRow title="添加时间" onPress={add} />
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
