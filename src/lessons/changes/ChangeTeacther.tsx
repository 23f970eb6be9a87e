import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { requestUpdateClassTeachers } from '../../classes/ClassSettingApi';
import type { ClassTeacher } from '../../classes/ClassTeacher';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { askRange } from '../askRange';
import type { Lesson } from '../Lesson';
import {
  type ChosenTeachers,
  requestBatchChangeLessonTeacher,
  requestUpdateLessonTeachers,
} from '../LessonApi/changing';
import {
  type ChosenTeacher,
  ConflictSelectTeacherModal,
} from '../pickers/ConflictSelectTeacherModal';
import { assistedBy, idsOf, taughtBy } from '../pickers/TeachingRows';
import { useClassDefault } from '../useClassDefault';

interface Props {
  /** Several lessons, a class or one lesson: the first that is given counts. */
  lesson_ids?: number[];
  class_id?: number;
  lesson_id?: number;
  lesson_type?: Lesson['type'];
  /** The present ones; none of several lessons. */
  teachers: ClassTeacher[];
  /** Several lessons have changed. */
  didRefresh?: () => void;
}

/** Changes who teaches and who assists, in lessons or as the default of a class. */
export default function ChangeTeacther({
  lesson_ids = [],
  class_id = 0,
  lesson_id = 0,
  lesson_type,
  teachers,
  didRefresh,
}: Props) {
  const goBack = useGoBack();
  const changeClassDefault = useClassDefault();
  const openModal = useModal();
  const given = (type: ClassTeacher['teacher_type']): ChosenTeacher[] =>
    teachers.filter(({ teacher_type }) => teacher_type === type);
  const [chosen, setChosen] = useState({
    teachers: given('main'),
    assistants: given('assistant'),
  });
  const query = lesson_ids.length ? { lesson_ids } : class_id ? {} : { lesson_id };

  async function changeLessons(chosen: ChosenTeachers) {
    await requestBatchChangeLessonTeacher({ lesson_ids, ...chosen });
    didRefresh?.();
    return true;
  }
  const changeClass = (chosen: ChosenTeachers) =>
    changeClassDefault([false, true], (more) =>
      requestUpdateClassTeachers({ class_id, ...chosen, ...more }),
    );
  async function changeLesson(chosen: ChosenTeachers) {
    const range = await askRange(lesson_type);
    if (!range) return;
    const change_lesson = range === 'after';
    await requestUpdateLessonTeachers({ lesson_id, change_lesson, ...chosen });
    return true;
  }

  const save = useSubmit(async () => {
    const send = lesson_ids.length ? changeLessons : class_id ? changeClass : changeLesson;
    const changed = await send({
      main_teacher_ids: idsOf(chosen.teachers),
      assistant_ids: idsOf(chosen.assistants),
    });
    if (changed) goBack();
  });

  async function pickTeachers() {
    const options = { query, chosen: chosen.teachers };
    const picked = await openModal(ConflictSelectTeacherModal, options);
    if (picked) setChosen(taughtBy(picked, chosen));
  }
  async function pickAssistants() {
    const options = { query, is_assistant: true, chosen: chosen.assistants };
    const picked = await openModal(ConflictSelectTeacherModal, options);
    if (picked) setChosen(assistedBy(picked, chosen));
  }

  return (
    <Page right={<HeaderButton title="保存" onPress={save} />}>
      <Scroll>
        <Rows>
          <PickedRow
            label="授课老师"
            value={namesOf(chosen.teachers)}
            placeholder="请选择授课老师"
            onPress={pickTeachers}
          />
          <PickedRow
            label="助教老师"
            value={namesOf(chosen.assistants)}
            placeholder="请选择助教老师"
            onPress={pickAssistants}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}

const namesOf = (teachers: ChosenTeacher[]) => teachers.map(({ name }) => name).join(',');
