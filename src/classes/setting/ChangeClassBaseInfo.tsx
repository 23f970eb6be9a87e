/*
 * A form for the basic facts of a class, filled from the params the page was opened with. Those
 * params also serve as the baseline on submit: the class is fetched again, and what was typed,
 * what was given and what holds now are merged, so that an edit of one field doesn't undo a
 * colleague's change to another. Group and one-to-one classes share the form but differ in fields,
 * checks and request.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import type { Course } from '../../resources/Course';
import {
  type ClassSetting,
  getClassesSetting,
  requestUpdate1v1ClassSetting,
  requestUpdateGroupClassSetting,
} from '../ClassSettingApi';
import { CourseRow } from '../CourseRow';
import type { SchoolClass } from '../SchoolClass';

/**
 * The values as they stood when the page was opened. They have to stay untouched while the form is
 * edited, since submit compares against them.
 */
interface Props {
  class_id?: number;
  type?: SchoolClass['type'];
  name?: string;
  course?: Course;
  max_student_count?: number;
  note?: string;
}

/** As requests name them. */
const fieldsOf = ({ name = '', course, max_student_count, note }: Partial<ClassSetting>) => ({
  name,
  course_id: course?.id,
  max_student_count: max_student_count || undefined,
  note: note || undefined,
});

/** What a class is called, what it teaches, and how many it takes. */
export default function ChangeClassBaseInfo({ class_id: id = 0, type, ...given }: Props) {
  const goBack = useGoBack();
  const isGroup = type === 'group';
  const [name, setName] = useState(given.name ?? '');
  const [course, setCourse] = useState(given.course);
  // Edited as text. No limit, whether missing or 0, becomes an empty field, which the placeholder
  // explains as unlimited.
  const [most, setMost] = useState(given.max_student_count ? `${given.max_student_count}` : '');
  const [note, setNote] = useState(given.note ?? '');

  // A failed check returns with its toast, before a request is made. The page is left after the
  // update has gone through, so a failure keeps what was typed.
  const submit = useSubmit(async () => {
    if (isGroup && !name) return toast('请输入班级名');
    // An empty field passes as no limit. '0' is refused, because Number('0') is 0, and so is text
    // that gives NaN.
    if (isGroup && most && !Number(most)) return toast('请输入1-99区间的数字');
    if (!isGroup && !course?.id) return toast('请选择授课课程');
    // An empty limit turns into 0 here and into undefined in fieldsOf. given and now take the same
    // way, so 0, missing and empty don't count as differences.
    const written = fieldsOf({ name, course, max_student_count: Number(most), note });
    const { class: now = {} } = await getClassesSetting({ class_id: id }, LOADING);
    // Example: the page was opened with the name A and only the note is edited, while a colleague
    // has renamed the class to B. Name written and name given are both A, so B is kept, and the
    // new note is sent along with it.
    const { course_id, ...fields } = keepTheirs(written, fieldsOf(given), fieldsOf(now));
    // A one-to-one class sends just its note and course. Its name has no field here and isn't part
    // of the request. The check above has made sure of a course, so the 0 satisfies the type.
    if (isGroup) await requestUpdateGroupClassSetting({ id, ...fields, course_id });
    else await requestUpdate1v1ClassSetting({ id, note: fields.note, course_id: course_id ?? 0 });
    goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          {isGroup && (
            <FieldRow label="班级名" placeholder="请输入班级名" value={name} onChange={setName} />
          )}
          <CourseRow
            placeholder={`选择授课课程(${isGroup ? '选填' : '必填'})`}
            value={course}
            onChange={setCourse}
          />
          {isGroup && (
            <NumberRow
              label="最大容量"
              placeholder="留空为不限"
              max={99}
              value={most}
              onChange={setMost}
            />
          )}
        </Rows>
        <LongText placeholder="请输入备注" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}
