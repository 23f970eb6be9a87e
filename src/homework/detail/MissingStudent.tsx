/*
 * Turns the missing students into flat rows and draws them. Each row carries its group's heading
 * and its place in the group, so one plain list can show two groups.
 */
import { View } from 'react-native';
import { layout, space } from '../../app/look';
import { FormNote } from '../../common/form/FormNote';
import { rowOf } from '../../common/list/useRow';
import { CommonStudentView } from '../../students/CommonStudentView';
import type { Student } from '../../students/Student';

interface Missing {
  student: Student;
  /** Over the first of a group. */
  title: string;
  first: boolean;
  last: boolean;
}

/**
 * Two students under "已签到" give the titles "已签到" and "". A single one is both first and last, and
 * an empty group leaves no heading behind.
 */
const groupOf = (students: Student[], title: string) =>
  students.map(
    (student, place): Missing => ({
      student,
      title: place ? '' : title,
      first: place === 0,
      last: place === students.length - 1,
    }),
  );

/** Who hasn't handed in: first those who weren't in the lesson, if there was one. */
export const missingRows = (others: Student[] = [], signed: Student[] = [], hasLesson: boolean) => [
  ...groupOf(others, hasLesson ? '未签到' : ''),
  ...groupOf(signed, '已签到'),
];

const StudentRow = rowOf(
  ({ item }: { item: Student }) => <CommonStudentView student={item} />,
  undefined,
  { textAt: 72 },
);

/**
 * The last row adds room below it, which sets the groups apart.
 */
export const MissingStudent = ({ item: { student, title, first, last } }: { item: Missing }) => (
  <View style={last && { paddingBottom: space.card }}>
    {!!title && (
      <View style={layout.column}>
        <FormNote>{title}</FormNote>
      </View>
    )}
    <StudentRow item={student} first={first} last={last} />
  </View>
);
