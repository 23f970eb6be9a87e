/*
 * Takes students out of one class and into another from a chosen time on. The order matters: the
 * target class comes first, as the times are loaded for it, then the time, then the submit.
 * Submitting checks the new class for lesson conflicts, has them accepted, and only then sends the
 * transfer, which may itself stop short. The page closes after a completed move alone.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { useJoining } from '../../lessons/conflicts/useJoining';
import {
  classesAddStudentsCheckLessonConflict,
  type RoomyClass,
  streamsStudentTransfer,
} from '../MembershipApi';
import { LeaveRows, leaveOf, NOTHING_SAID } from './LeaveRows';
import { SelTransferModal } from './SelTransferModal';
import { useJoinTimes } from './useJoinTimes';

interface Props {
  /** The memberships that end, and whose they are. */
  stream_ids?: number[];
  student_ids?: number[];
  /** The class that is left. */
  class_id?: number;
  is_batch?: boolean;
}

/** Takes students from their class to another one. */
export default function TransferClass({
  stream_ids = [],
  student_ids = [],
  class_id: current_class_id = 0,
  is_batch,
}: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const { accepts, add } = useJoining();
  const { time, load, pick } = useJoinTimes();
  const [target, setTarget] = useState<RoomyClass>();
  const [leaving, setLeaving] = useState(NOTHING_SAID);

  // Names both classes, since the times are asked for the pair. A student is added only for a
  // single transfer that has a membership; for a batch the field is absent, and the first student
  // does not stand for the rest.
  const timesOf = ({ id: class_id }: RoomyClass) => ({
    current_class_id,
    class_id,
    ...(!is_batch && stream_ids.length && { student_id: student_ids[0] }),
  });
  async function chooseClass() {
    const picked = await openModal(SelTransferModal, { stream_ids, chosen: target });
    // Closing the sheet without a choice keeps the former class and its time.
    if (!picked) return;
    setTarget(picked);
    // Times belong to the class they were loaded for, so a new target needs a new load. The test
    // of this page expects the time row to be empty if that load fails.
    await load(timesOf(picked));
  }
  // Without a target there is no class to ask times for, so the press gives a hint instead.
  const chooseTime = () => (target ? pick(timesOf(target)) : toast('请选择要转入的班级'));

  // Unlike quitting, a transfer can go out without a reason; only the class and the time are
  // required.
  const submit = useSubmit(async () => {
    if (!target) return toast('请选择新的班级！');
    if (!time) return toast('请选择转班时间');
    // The class being left is excluded, so that its own lessons do not count as conflicts with
    // those of the new one.
    const conflicts = await classesAddStudentsCheckLessonConflict({
      student_ids,
      class_id: target.id,
      join_timestamp: time.join_timestamp,
      exclude_class_id: current_class_id,
    });
    // Has to come before the transfer: a refusal ends here, with nothing changed and the form
    // still open.
    if (!(await accepts(conflicts))) return;
    const params = { ...leaveOf(stream_ids, leaving, time), to_class_id: target.id };
    // The request is passed as a function so that add can supply further fields. They are spread
    // last and so win over those of the same name in params.
    const moved = await add((more) =>
      streamsStudentTransfer({ ...params, need_more_info: true, ...more }),
    );
    // Nothing moved, so there is neither the success toast nor the way back.
    if (!moved) return;
    toast('转班成功！');
    goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <FormNote>选择转到哪个班级</FormNote>
        <Rows>
          <PickedRow
            label="转入班级"
            value={target?.name}
            placeholder="请选择"
            onPress={chooseClass}
          />
          <PickedRow
            label="转入时间"
            value={time?.desc}
            placeholder="选择时间"
            onPress={chooseTime}
          />
        </Rows>
        <LeaveRows value={leaving} placeholder="记录转班原因(仅机构内可见)" onChange={setLeaving} />
      </Scroll>
    </Page>
  );
}
