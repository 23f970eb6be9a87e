import { useGoBack } from '../../app/navigation';
import { ask } from '../../common/ask';
import { getLessonAndClassInfo } from '../../common/CommonUtils/lessonTexts';
import { useSubmit } from '../../common/form/useSubmit';
import { useJoining } from '../../lessons/conflicts/useJoining';
import { useJoinLesson } from '../../lessons/conflicts/useJoinLesson';
import type { Lesson } from '../../lessons/Lesson';
import { requestAddTempShift } from '../../lessons/LessonApi/adding';
import type { MakeupStudent } from '../../lessons/LessonApi/makeups';
import { addFollowTrialLessonsV2, preAddFollowTrialLessons } from '../../lessons/LessonApi/trials';
import { type MakeupOrigin, useLeaveArranged } from '../makeups/useLeaveArranged';
import { useMakeUpIn } from '../makeups/useMakeUpIn';

/** What a lesson is picked for, and who is to join it. */
export interface Joiner {
  type: 'make_up_lesson' | 'temp_shift_lesson' | 'trial_lesson' | 'assignments';
  /** Comes for once instead of to `origin_lesson_id`, or to try the lesson. */
  student_id?: number;
  origin_lesson_id?: number;
  /** Who makes up what. */
  students?: MakeupStudent[];
  /** The lead whose trial is booked. Without one, `selectTrailLessonCallBack` gets the lesson. */
  leads_id?: number;
  selectTrailLessonCallBack?: (lesson: Lesson) => void;
  from?: MakeupOrigin;
}

const QUESTIONS = {
  make_up_lesson: '确定加入此课节跟班补课?',
  temp_shift_lesson: '确定要将学员临时调入此节课?',
  trial_lesson: '确定到此课节试听?',
  assignments: '',
};

/** Lets students join the lesson that is tapped, after a question that names it. */
export function usePick(
  { type, student_id = 0, origin_lesson_id = 0, students = [], leads_id, ...to }: Joiner,
  org: { name?: string; isOther: boolean },
) {
  const goBack = useGoBack();
  const joinLesson = useJoinLesson();
  const makeUpIn = useMakeUpIn();
  const leave = useLeaveArranged(to.from);
  const { add } = useJoining();

  async function tryOut(lesson: Lesson) {
    const lesson_id = lesson.id;
    const isFine = await add(async ({ confirm_add }) =>
      confirm_add ? {} : preAddFollowTrialLessons({ lesson_id, student_id }),
    );
    if (!isFine) return;
    if (leads_id) await addFollowTrialLessonsV2({ lesson_id, leads_id });
    else to.selectTrailLessonCallBack?.(org.isOther ? { ...lesson, org_name: org.name } : lesson);
    goBack();
  }

  async function shift({ id }: Lesson) {
    const leaving = [{ student_id, leaves: origin_lesson_id }];
    const isIn = await joinLesson(id, leaving, (adding) =>
      requestAddTempShift({ ...adding, student_id, origin_lesson_id }),
    );
    if (isIn) goBack();
  }

  async function makeUp({ id }: Lesson) {
    if (await makeUpIn(id, students)) leave();
  }

  const join = useSubmit(async (lesson: Lesson) => {
    if (type === 'trial_lesson') await tryOut(lesson);
    else if (type === 'temp_shift_lesson') await shift(lesson);
    else await makeUp(lesson);
  });
  return async (lesson: Lesson) => {
    const place = org.isOther ? `${org.name}\n` : ''; // lessons of two campuses look alike
    const message = place + getLessonAndClassInfo(lesson);
    if (await ask(QUESTIONS[type], { message })) await join(lesson);
  };
}
