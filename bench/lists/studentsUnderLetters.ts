import { sampleSchool } from '../../school/sample/sampleSchool';
import { initialOf } from '../../shell/modules/students/initialOf';
import type { Student } from '../../src/students/Student';

/** Students of the sample school, each with a picture of their own. */
export function studentsUnderLetters(count: number): (string | Student)[] {
  const { students } = sampleSchool({ students: count });
  const own = students.slice(0, count).map(({ id, avatar_uri, ...student }) => ({
    ...student,
    id,
    avatar_uri: avatar_uri?.startsWith('/') ? `${avatar_uri}?${id}` : avatar_uri,
  }));
  const letters = Object.groupBy(own, ({ name }) => initialOf(name));
  return Object.entries(letters)
    .sort()
    .flatMap(([letter, students = []]) => [letter, ...students]);
}
