/*
 * Arranges one lesson for a single student of a class. The class's usual teachers, room and
 * deduction are loaded first and seed the form; the user adds a day and a span of time. Submitting
 * turns these into a span, asks the server for conflicts, drops those of classmates, lets the user
 * decide about the rest and only then adds the lesson. A stop at any of these steps leaves the
 * form as it was filled in.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { CardCategory } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SpanRows } from '../../common/form/SpanRows';
import { spanOf } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import { useJoining } from '../../lessons/conflicts/useJoining';
import {
  addTempLesson,
  type LessonDefaults,
  lessonDefaultSetting,
  requestLessonCheckConflict,
} from '../../lessons/LessonApi/scheduling';
import type { LessonConflict } from '../../lessons/LessonConflict';
import { idsOf, TeachingRows, teachingOf } from '../../lessons/pickers/TeachingRows';
import { roomWord } from '../../resources/Classroom';
import { OneDeductionRow } from './OneDeductionRow';

interface Props {
  /** The student's membership of the class. */
  stream_id?: number;
  class_id?: number;
  /** The kind of card that pays. */
  use_type?: CardCategory;
  student?: { id?: number; name?: string };
}

/** Gives a student of a class a lesson alone. */
export default function AddTempLesson(props: Props) {
  const { class_id = 0 } = props;
  const defaults = useLoad(() => lessonDefaultSetting({ class_id }), { again: false });
  return (
    <LoadedPage {...defaults}>
      {(defaults) => <TempLessonForm {...props} defaults={defaults} />}
    </LoadedPage>
  );
}

/** The check tells who of the whole class is busy. Only one of them is to come. */
const clashesOf = (id?: number, conflicts: LessonConflict[] = []) =>
  conflicts.map((clash): LessonConflict => {
    // Clashes of other types, such as a teacher's, concern this lesson whoever comes, and pass
    // unchanged.
    if (clash.type !== 'student') return clash;
    // Compared by id, since classmates can share a name. If only classmates are busy, the clash
    // stays in the list with no students.
    return { ...clash, students: clash.students?.filter((one) => one.id === id) };
  });

/**
 * Apart from the page because useState reads its initial value just once, at the first render: the
 * defaults have to be loaded before this component mounts.
 */
function TempLessonForm({
  stream_id = 0,
  class_id = 0,
  use_type,
  student = {},
  defaults,
}: Props & { defaults: LessonDefaults }) {
  // Without settings from the server, a lesson takes 1 class hour, or 0 from a card with money.
  const { sign_use_count = 1, fee_sign_use_count = 0, show_teacher_assistant } = defaults;
  const goBack = useGoBack();
  const { accepts } = useJoining();
  const [day, setDay] = useState('');
  const [times, setTimes] = useState({ start: '', end: '' });
  // Changes are merged over this object, so picking a room leaves the chosen teachers alone.
  const [teaching, setTeaching] = useState(() => teachingOf(defaults.teachers));
  // One state serves both units: an amount of money for a fee card, otherwise a number of class
  // hours. It is sent as sign_use_count in either case.
  const [count, setCount] = useState(use_type === 'fee' ? fee_sign_use_count : sign_use_count);

  const submit = useSubmit(async () => {
    const span = spanOf({ day, ...times });
    // There is no span while the day or the times do not make a valid one; nothing is asked of the
    // server then.
    if (!span) return;
    const { teachers, classroom } = teaching;
    // Where assistants are not shown, the user could not see or remove them, so they are neither
    // checked nor sent, even if `teaching` holds some.
    const assistants = show_teacher_assistant ? teaching.assistants : [];
    // The check takes teachers and assistants as one list of ids, because either being busy is a
    // conflict. The request that adds the lesson keeps them apart.
    const { conflicts } = await requestLessonCheckConflict({
      class_id,
      ...span,
      interval: 0,
      support_card_categories: {},
      teacher_ids: idsOf([...teachers, ...assistants]),
      classroom_id: classroom?.id,
    });
    // Has to come before the lesson is added: if the user goes back to change something, no lesson
    // may exist yet.
    if (!(await accepts({ conflicts: clashesOf(student.id, conflicts) }))) return;
    await addTempLesson({
      stream_id,
      class_id,
      student_id: student.id ?? 0,
      start_time: span.start_ts,
      end_time: span.end_ts,
      teacher_ids: idsOf(teachers),
      assistant_ids: idsOf(assistants),
      classroom_id: classroom?.id,
      sign_use_count: count,
    });
    goBack();
  });

  const { start, end } = times;
  // The pickers get a time to look at only when day, start and end are all chosen. Until then the
  // query is empty, as joining them would give a broken text such as "2030-01-05 ".
  const isKnown = day && start && end;
  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        {!!student.name && <FormNote>为{student.name}临时安排一次上课</FormNote>}
        <Rows>
          <DayRow
            weekday
            label="日期"
            title="日期"
            placeholder="请选择日期"
            value={day}
            onChange={setDay}
          />
          <SpanRows day={day} value={times} onChange={setTimes} />
        </Rows>
        <TeachingRows
          value={teaching}
          room={roomWord(defaults.area_type)}
          assisted={show_teacher_assistant}
          query={isKnown ? { start_time: `${day} ${start}`, end_time: `${day} ${end}` } : {}}
          onChange={(fresh) => setTeaching((old) => ({ ...old, ...fresh }))}
        />
        <OneDeductionRow use_type={use_type} count={count} onChange={setCount} />
      </Scroll>
    </Page>
  );
}
