/*
 * Two rows run the prompts that `useJoining` gives, one for clashing lessons and one for a class
 * over its limit. Each handler awaits the answer and shows a toast only when it is truthy, so a
 * refusal ends quietly.
 */
import { toast } from '../app/NativeUtils/feedback';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';
import { useJoining } from '../lessons/conflicts/useJoining';
import type { LessonConflict } from '../lessons/LessonConflict';

const START = 1789952400;
const lesson = {
  class: { name: '创意美术周六班' },
  start_time: START,
  end_time: START + 5400,
  teacher_name: '周子航',
  course_name: '创意美术',
  classroom: { name: '101教室' },
};
/**
 * One sample per conflict shape: `student` and `teacher` carry the lesson, while
 * `lesson_recurrence` carries a rule in its place.
 */
const conflicts = [
  { type: 'student', lesson, students: [{ name: '陈思远' }, { name: '何沐阳' }] },
  { type: 'teacher', lesson, teachers: [{ name: '周子航' }] },
  {
    type: 'lesson_recurrence',
    lesson_recurrence: {
      class: { name: '少儿篮球提高班' },
      freq: 'WEEKLY',
      interval: 1,
      byweekday: [0, 2],
      dtstart: START,
      lesson_et: START + 5400,
    },
  },
] as LessonConflict[];

export function Joining() {
  const { accepts, add } = useJoining();
  const full = { title: '班级人数超出上限', content: '「少儿篮球」最多8人，加入后将有9人' };
  return (
    <Rows>
      <ListRow
        title="时间存在冲突"
        onPress={async () => (await accepts({ conflicts })) && toast('仍然提交')}
      />
      <ListRow
        title="班级人数超出上限"
        onPress={async () => {
          // Stands in for the server: `in` tests for the key alone, so even `confirm_add: false`
          // gets the empty, successful reply.
          const send = async (more: object) =>
            'confirm_add' in more ? {} : { need_more_info: full };
          if (await add(send)) toast('继续加入');
        }}
      />
    </Rows>
  );
}
