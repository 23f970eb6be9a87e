import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import type { Course } from '../../resources/Course';
import { requestUpdate1v1ClassSetting, requestUpdateGroupClassSetting } from '../ClassSettingApi';
import { CourseRow } from '../CourseRow';
import type { SchoolClass } from '../SchoolClass';

interface Props {
  class_id?: number;
  type?: SchoolClass['type'];
  name?: string;
  course?: Partial<Course>;
  max_student_count?: number;
  note?: string;
}

/** What a class is called, what it teaches, and how many it takes. */
export default function ChangeClassBaseInfo({ class_id: id = 0, type, ...given }: Props) {
  const goBack = useGoBack();
  const isGroup = type === 'group';
  const [name, setName] = useState(given.name ?? '');
  const [course, setCourse] = useState(given.course);
  const [most, setMost] = useState(given.max_student_count ? `${given.max_student_count}` : '');
  const [note, setNote] = useState(given.note ?? '');

  const submit = useSubmit(async () => {
    const course_id = course?.id;
    const base = { id, ...(note && { note }) };
    if (isGroup) {
      if (!name) return toast('请输入班级名');
      if (most && !Number(most)) return toast('请输入1-99区间的数字');
      const max_student_count = most ? Number(most) : undefined;
      await requestUpdateGroupClassSetting({ ...base, name, max_student_count, course_id });
    } else {
      if (!course_id) return toast('请选择授课课程');
      await requestUpdate1v1ClassSetting({ ...base, course_id });
    }
    goBack();
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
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
