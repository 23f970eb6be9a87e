/*
 * Holds one staffing, teachers and assistants together, and lets the user replace either half
 * through the same picker. Saving takes one of three ways, for several lessons, for a class or for
 * one lesson, and the page is left only if that way reports a change. The last two also get the
 * `teachers` the page was opened with, so that the choice can be told from what was there before.
 * Several lessons simply receive the chosen ids.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { ClassTeacher } from '../../classes/ClassTeacher';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import type { Lesson } from '../Lesson';
import { requestBatchChangeLessonTeacher } from '../LessonApi/changing';
import {
  type ChosenTeacher,
  ConflictSelectTeacherModal,
} from '../pickers/ConflictSelectTeacherModal';
import { assistedBy, idsOf, type Staffing, taughtBy, teachingOf } from '../pickers/TeachingRows';
import { useChangeTeachers } from './useChangeTeachers';

interface Props {
  /** Several lessons, a class or one lesson: the first that is given counts. */
  lesson_ids?: number[];
  class_id?: number;
  lesson_id?: number;
  lesson_type?: Lesson['type'];
  class_read_only?: boolean;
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
  class_read_only,
  teachers,
  didRefresh,
}: Props) {
  const goBack = useGoBack();
  const change = useChangeTeachers();
  const openModal = useModal();
  const [chosen, setChosen] = useState<Staffing>(() => teachingOf(teachers));
  // Tells the picker what the choice is for, in the same order of precedence as `save`: several
  // lessons, then a class, which adds nothing to the query, then one lesson.
  const query = lesson_ids.length ? { lesson_ids } : class_id ? {} : { lesson_id };

  // No range is asked for here, as the list already names the lessons. It returns true because
  // `save` goes back only on a truthy result.
  async function changeLessons() {
    const main_teacher_ids = idsOf(chosen.teachers);
    const assistant_ids = idsOf(chosen.assistants);
    await requestBatchChangeLessonTeacher({ lesson_ids, main_teacher_ids, assistant_ids });
    didRefresh?.();
    return true;
  }
  // Giving up at the range question resolves with nothing, so the page stays open with the choice
  // intact.
  const save = useSubmit(async () => {
    const changed = await (lesson_ids.length
      ? changeLessons()
      : class_id
        ? change.ofClass(class_id, teachers, chosen)
        : change.ofLesson({ lesson_id, lesson_type, class_read_only }, teachers, chosen));
    if (changed) goBack();
  });

  async function pickTeachers() {
    const options = { query, chosen: chosen.teachers };
    const picked = await openModal(ConflictSelectTeacherModal, options);
    if (picked) setChosen(taughtBy(picked, chosen));
  }
  // `assistedBy` gets the whole staffing and not just the assistants, since somebody picked here
  // has to leave the teachers: nobody does both.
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

/**
 * Nobody gives an empty string, for which the row shows its placeholder.
 */
const namesOf = (teachers: ChosenTeacher[]) => teachers.map(({ name }) => name).join(',');
