/*
 * Ends the memberships it is given from a chosen time on. Opening the page loads the possible
 * times through useJoinTimes, which also holds the chosen one, while the reason and the message
 * switch live in the page's own state. Submitting joins the two into one request and then leaves
 * the page.
 */
import { useEffect, useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useStable } from '../../app/useStable';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { streamsStudentQuit } from '../MembershipApi';
import { LeaveRows, leaveOf, NOTHING_SAID } from './LeaveRows';
import { useJoinTimes } from './useJoinTimes';

interface Props {
  /** The memberships that end. */
  stream_ids?: number[];
  class_id?: number;
  /** Of a single one. */
  student_id?: number;
  is_batch?: boolean;
}

/** Takes students out of a class from a moment on. */
export default function QuitClass({ stream_ids = [], class_id = 0, student_id }: Props) {
  const goBack = useGoBack();
  const { time, load, pick } = useJoinTimes();
  const [leaving, setLeaving] = useState(NOTHING_SAID);
  // A missing or zero student_id is left out of the query altogether. The first load and the later
  // pick share this query, so they ask about the same class and student.
  const query = { class_id, ...(student_id && { student_id }) };
  const begin = useStable(() => load(query));
  // Keeps the promise from being returned, as React would take a returned value for a clean-up
  // function.
  useEffect(() => void begin(), [begin]);

  const submit = useSubmit(async () => {
    if (!time) return toast('请选择退班时间');
    if (!leaving.note) return toast('请输入退班原因');
    // The page is left only after the request is done, so one that rejects keeps it open with what
    // was typed.
    await streamsStudentQuit(leaveOf(stream_ids, leaving, time));
    goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <FormNote>退班时间之后的课节中不会再出现此学员</FormNote>
        <Rows>
          <PickedRow
            label="退班时间"
            value={time?.desc}
            placeholder="选择时间"
            onPress={() => pick(query)}
          />
        </Rows>
        <LeaveRows value={leaving} placeholder="记录退班原因(仅机构内可见)" onChange={setLeaving} />
      </Scroll>
    </Page>
  );
}
