import { useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { spanOf, TimeRow } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { todayIs } from '../../common/time/Day';
import type { Lesson } from '../../lessons/Lesson';
import { requestBatchChangeLessonTime } from '../../lessons/LessonApi/changing';
import { timeOn, useMoving } from './useMoving';

interface Props {
  lesson_ids?: number[];
  /** The same, for what they would clash with. */
  lessons?: Lesson[];
  didRefresh?: () => void;
}

/** Gives lessons another time of day. Their days stay. */
export default function ChangeLessonDate({ lesson_ids = [], lessons = [], didRefresh }: Props) {
  const goBack = useGoBack();
  const { acceptSome } = useMoving();
  const [start, setStart] = useState('');
  const [end, setEnd] = useState('');
  const day = todayIs();

  const submit = useSubmit(async () => {
    if (!spanOf({ day, start, end })) return;
    const isAccepted = await acceptSome(lessons, ({ start_time }) => ({
      start_ts: timeOn(start_time, start),
      end_ts: timeOn(start_time, end),
    }));
    if (!isAccepted) return;
    const times = { start_time: start, end_time: end };
    await requestBatchChangeLessonTime({ lesson_ids: lesson_ids.join(), ...times });
    didRefresh?.();
    goBack();
  });

  return (
    <Page right={<HeaderButton title={LocalizedString('提交')} onPress={submit} />}>
      <Scroll>
        <Rows>
          <TimeRow
            label="开始时间"
            placeholder="上课开始时间"
            day={day}
            value={start}
            other={end}
            onChange={setStart}
          />
          <TimeRow
            label="结束时间"
            placeholder="上课结束时间"
            day={day}
            value={end}
            other={start}
            onChange={setEnd}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
