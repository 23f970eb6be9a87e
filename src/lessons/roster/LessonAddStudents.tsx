/*
 * Lets the user pick students from the org and add them to a lesson. First it settles which way
 * they join; that name then selects the ask, tell and send functions from useWaysToJoin. The
 * picked students go through joinLesson, and the page closes once they have joined.
 */
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { getBindCardBeforeClass } from '../../cards/StudentCardApi/card';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { ChooseStudents, type Picked } from '../../students/choose/ChooseStudents';
import { useOrgStudents } from '../../students/list/useOrgStudents';
import { getOrgStudentsForAddLensson } from '../../students/StudentApi/lists';
import { useJoinLesson } from '../conflicts/useJoinLesson';
import { type Means, useWaysToJoin } from './useWaysToJoin';

interface Props {
  lesson_id?: number;
  /** They come instead of to a lesson of their own class. */
  is_temp_shift?: boolean;
  /** They book the lesson with a card. */
  is_appointment?: boolean;
}

/** Adds students to one lesson who aren't in its class. */
export default function LessonAddStudents({ lesson_id = 0, is_temp_shift, is_appointment }: Props) {
  const goBack = useGoBack();
  const joinLesson = useJoinLesson();
  const ways = useWaysToJoin()(lesson_id);
  const list = useOrgStudents(() => getOrgStudentsForAddLensson({ lesson_id }, is_appointment));
  const way = useLoad(
    async () => {
      // Booking takes precedence over a shift, and neither needs the server. Otherwise its setting
      // decides, and anything but 'student_card' means byClass.
      if (is_appointment) return 'appointment';
      if (is_temp_shift) return 'shift';
      const { add_temp_student_by } = await getBindCardBeforeClass();
      return add_temp_student_by === 'student_card' ? 'byCard' : 'byClass';
    },
    { again: false },
  );

  /** Without network both have failed. */
  const retry = () => {
    way.reload();
    // A list that did load is kept, so only a failed one is fetched again.
    if (list.error) list.reload();
  };

  const send = useSubmit(async (name: keyof typeof ways, picked: Picked<Means>[]) => {
    // Each student goes with the lesson given up in exchange, if the answer names one.
    const students = picked.map(({ student, answer }) => ({
      student_id: student.id,
      leaves: answer.origin_lesson_id,
    }));
    // The way's own send is handed over as a callback and receives adding from joinLesson.
    const joined = await joinLesson(lesson_id, students, (adding) =>
      ways[name].send(picked, adding),
    );
    // If they haven't joined, the page stays open.
    if (joined) goBack();
  });

  return (
    <Page title={is_appointment ? '选择要约课的学员' : undefined}>
      <Loaded {...way} reload={retry}>
        {(name) => (
          <ChooseStudents
            list={list}
            searchParams={{ lesson_id }}
            ask={ways[name].ask}
            tell={ways[name].tell}
            confirm={(picked) => send(name, picked)}
          />
        )}
      </Loaded>
    </Page>
  );
}
