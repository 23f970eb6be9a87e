/*
 * Gives a set of lessons one new start and end time, each on its own day. The times are checked
 * first, then acceptSome looks at the lessons with their new times, and the request follows only
 * when that is accepted. Refreshing the opener and going back come last, so a request that fails
 * leaves the page open with its times.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { SpanRows } from '../../common/form/SpanRows';
import { spanOf } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { todayIs } from '../../common/time/Day';
import type { Lesson } from '../../lessons/Lesson';
import { requestBatchChangeLessonTime } from '../../lessons/LessonApi/changing';
import { timeOn, useMoving } from './useMoving';

interface Props {
  /**
   * Has to name the same lessons as the list below: these ids are what is changed, while the
   * lessons are only what is checked.
   */
  lesson_ids?: number[];
  /** The same, for what they would clash with. */
  lessons?: Lesson[];
  didRefresh?: () => void;
}

/** Gives lessons another time of day. Their days stay. */
export default function ChangeLessonDate({ lesson_ids = [], lessons = [], didRefresh }: Props) {
  const goBack = useGoBack();
  const { acceptSome } = useMoving();
  const [times, setTimes] = useState({ start: '', end: '' });
  // The rows and the check of the span need some day to put the times on. It isn't sent, and the
  // lessons don't move to it.
  const day = todayIs();

  const submit = useSubmit(async () => {
    // Without a valid span nothing is asked or sent; both times start out empty.
    if (!spanOf({ day, ...times })) return;
    // Both ends are placed by the lesson's start_time, so each lesson is checked on its own day
    // and not on today's.
    const isAccepted = await acceptSome(lessons, ({ start_time }) => ({
      start_ts: timeOn(start_time, times.start),
      end_ts: timeOn(start_time, times.end),
    }));
    if (!isAccepted) return;
    await requestBatchChangeLessonTime({
      lesson_ids: lesson_ids.join(),
      start_time: times.start,
      end_time: times.end,
    });
    didRefresh?.();
    goBack();
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <SpanRows day={day} value={times} onChange={setTimes} />
        </Rows>
      </Scroll>
    </Page>
  );
}
