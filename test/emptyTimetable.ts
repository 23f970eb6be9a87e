import type { School } from '../school/School';
import { sampleSchool } from '../school/sample/sampleSchool';

const CLASSES = ['创意美术启蒙A班', 'Python编程进阶2班', '钢琴一对一'];

/** The sample school with three classes, before any lesson is planned. Its students have short names. */
export function emptyTimetable(): School {
  const school = sampleSchool({ students: 8 });
  const classes = school.classes.filter((one) => one.org_id === 3 && CLASSES.includes(one.name));
  for (const [place, student] of school.students.entries())
    student.name = '甲乙丙丁戊己庚辛'[place];
  return {
    ...school,
    classes: classes.map((one) => ({ ...one, members: [] })),
    lessons: [],
    rules: [],
    moves: [],
    makeups: [],
    shifts: [],
    leaveRequests: [],
  };
}
