/*
 * Moves lessons back by a number of days, either all lessons of a class or the given ones. On
 * submit the input is checked, then isWanted compares the lessons with their present state and
 * asks about their new times, and only then is the request sent. After that the opener is told to
 * refresh and the page closes. Any no on the way leaves the page open with the number still in it.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import type { Lesson } from '../../lessons/Lesson';
import { requestBatchDelayLessonDate } from '../../lessons/LessonApi/changing';
import { comingOf, daysLater, useMoving } from './useMoving';

interface Props {
  /** All lessons of the class, in place of chosen ones. */
  is_all?: boolean;
  class_id?: number;
  lesson_ids?: number[];
  /** Those that move, as they were when this was opened. */
  lessons?: Lesson[];
  didRefresh?: () => void;
}

/** Moves lessons to later days. Their times of day stay. */
export default function BatchDelayLessonTime({
  is_all = false,
  class_id = 0,
  lesson_ids = [],
  lessons = [],
  didRefresh,
}: Props) {
  const goBack = useGoBack();
  const { acceptSome, acceptAll } = useMoving();
  const sendOnce = useSendOnce();
  const [days, setDays] = useState('');

  /** Asks if the lessons have been moved since, and about what is there at their new times. */
  async function isWanted(delay_days: number) {
    // Without a class there is nothing to compare with, and the lessons count as unchanged.
    const coming = class_id ? await comingOf(class_id) : [];
    // A lesson that isn't among the coming ones is taken as it was when the page opened. The
    // result keeps the order and length of lessons, which the comparison by place in the next step
    // relies on.
    const now = lessons.map((one) => coming.find(({ id }) => id === one.id) ?? one);
    const isMoved = now.some(({ start_time }, place) => start_time !== lessons[place].start_time);
    if (isMoved && !(await ask(`上课时间已被修改，是否仍延后${delay_days}天？`))) return false;

    // Start and end shift by the same number of days, so a lesson keeps its times of day.
    const timeOf = ({ start_time, end_time }: Lesson) => ({
      start_ts: daysLater(start_time, delay_days),
      end_ts: daysLater(end_time, delay_days),
    });
    // For all lessons the freshly loaded list is checked, not the lessons passed in.
    return is_all ? acceptAll(class_id, coming, timeOf) : acceptSome(now, timeOf);
  }
  const submit = useSubmit(async () => {
    const delay_days = Number(days);
    // This has to come before the check for 0, because Number('') is 0 as well and would get the
    // wrong message.
    if (!days) return toast('请输入延后天数');
    if (!delay_days) return toast('延后天数不能为0');
    // The request takes either the class or the ids, never both. The ids go as one text: 3 and 5
    // become "3,5".
    const which = is_all
      ? ({ change_all: '1', class_id } as const)
      : ({ change_all: '0', lesson_ids: lesson_ids.join() } as const);
    const delay = { delay_days, ...which };
    // The last function settles what is sent: the delay when the user agrees, undefined when not.
    const isSent = await sendOnce(delay, requestBatchDelayLessonDate, async () =>
      (await isWanted(delay_days)) ? delay : undefined,
    );
    // Without a sent request there is nothing to refresh, and the page stays.
    if (!isSent) return;
    didRefresh?.();
    goBack();
  });

  return (
    <Page right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <Rows>
          <NumberRow
            label="延后天数"
            placeholder="填写天数"
            max={99}
            value={days}
            onChange={setDays}
          />
        </Rows>
        <FormNote>若原上课时间为3月1日，延后3天后改为3月4日，上课时间段不变。</FormNote>
      </Scroll>
    </Page>
  );
}
