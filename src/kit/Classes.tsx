/*
 * Shows one class in three layouts: a plain cell, a roomier row with booking details, and the
 * facts of a lesson. All three are built from the same class object, so its name and teachers
 * agree throughout, and each card answers a press with the same toast.
 */
import { toast } from '../app/NativeUtils/feedback';
import { ClassCell } from '../classes/ClassCell';
import { RoomyClassRow } from '../classes/RoomyClassRow';
import type { SchoolClass } from '../classes/SchoolClass';
import { dayjs } from '../common/CommonUtils/dayjs';
import { Card } from '../common/controls/Card';
import { LessonFacts } from '../lessons/LessonFacts';

const open = () => toast('创意美术启蒙A班');
/**
 * The text names no time zone, and unix() gives whole seconds, which is why the length of the
 * lesson is added in seconds too.
 */
const start_time = dayjs('2026-09-19T09:00').unix();

const of: SchoolClass = {
  id: 1,
  name: '创意美术启蒙A班',
  type: 'group',
  teacher_name: '周子航、许安然',
  course_name: '创意美术',
  classroom: { id: 1, name: '101教室' },
  student_count: 12,
  max_student_count: 15,
  lessons_count_of_recent_week: 2,
};
/**
 * The type after the spread replaces the class's 'group' with the lesson's 'normal'. Adding 5400
 * seconds makes it 90 minutes long, 09:00 to 10:30.
 */
const lesson = { ...of, type: 'normal' as const, start_time, end_time: start_time + 5400 };

export const Classes = () => (
  <>
    <Card onPress={open}>
      <ClassCell item={of} />
    </Card>
    <Card onPress={open}>
      <RoomyClassRow item={{ ...of, appointment_enable: true, remain_student_count: 3 }} />
    </Card>
    <Card onPress={open}>
      <LessonFacts lesson={{ ...lesson, class: of }} />
    </Card>
  </>
);
