/*
 * Enters three students and deletes each of them at once, 20, 11 and 2 days ago, with the first
 * three of the staff who aren't teachers as those who did it.
 */
import { nextId } from '../common/lists';
import { deleteStudent } from '../org/deletedStudents';
import type { Org, School } from '../School';
import { pinyinOf } from '../students/pinyinOf';
import { timeOf } from './dates';
import { faceOf } from './faces';
import { sexOf } from './names';

/** Some who never came to a lesson, and whose data was deleted. */
export function sampleDeletedStudents(school: School, { id: org_id }: Org) {
  const managers = school.staff.filter(
    (one) => one.org_id === org_id && !one.roles.includes('老师'),
  );
  for (const [i, name] of ['何雨棠', '罗知夏', '沈明轩'].entries()) {
    const id = nextId(school, 'students');
    const sex = sexOf(name);
    const student = { id, org_id, name, pinyin_name: pinyinOf(name), grade: '二年级' };
    school.students.push({ ...student, sex, avatar_uri: faceOf(sex, i), new_status: 'suspect' });
    // The student has to be in the school's list first, and it is the stored object that is handed
    // over, not the literal it was spread from.
    deleteStudent(school, school.students.at(-1)!, {
      time: timeOf(9 * i - 20, '15:20'),
      by: managers[i],
    });
  }
}
