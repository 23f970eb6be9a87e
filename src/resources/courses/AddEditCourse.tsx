/*
 * Adds a course, or edits the one passed in, depending on whether it has an id. What is typed
 * lives in local state until submitting. An edit first fetches the courses again and merges
 * against them, so that the update starts from what is stored now and not only from what the page
 * was opened with.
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
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import type { Course } from '../Course';
import { getOrgCourses, requestOrgCourseAdd, requestOrgCourseUpdate } from '../ResourceApi';

/**
 * Brings typed, given and stored courses to the same shape for comparing. An empty note leaves its
 * key out: name 'A' with note '' gives just the name.
 */
const fieldsOf = ({ name = '', note }: Partial<Course>) => ({ name, ...(note && { note }) });

export default function AddEditCourse({ course = {} }: { course?: Partial<Course> }) {
  const goBack = useGoBack();
  const [name, setName] = useState(course.name ?? '');
  const [note, setNote] = useState(course.note ?? '');

  const submit = useSubmit(async () => {
    if (!name) return toast('请输入课程名称');
    const written = fieldsOf({ name, note });
    const { id } = course;
    if (id) {
      const { courses = [] } = await getOrgCourses({}, LOADING);
      // If the course is no longer in the list, the one given stands in for it, and the merge then
      // sees no change by others.
      const now = courses.find((one) => one.id === id) ?? course;
      await requestOrgCourseUpdate({ ...keepTheirs(written, fieldsOf(course), fieldsOf(now)), id });
    } else await requestOrgCourseAdd(written);
    // A failed request skips this, so the page stays open with what was typed.
    goBack();
  });

  return (
    <Page
      dropsTyped
      title={course.id ? '编辑课程' : '新增课程'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <FieldRow
            label="课程名称"
            value={name}
            onChange={setName}
            placeholder="课程名称，如少儿美术、英语"
          />
        </Rows>
        <LongText value={note} onChange={setNote} placeholder="输入课程描述" />
      </Scroll>
    </Page>
  );
}
