import { Refusal } from './common/routes';
import type { School, StudentRecord } from './School';

/** What the code on a student's poster says. */
export const bindingCode = ({ org_id, id }: StudentRecord) =>
  `https://wechat.example/bind/${org_id}/${id}`;

/** Whom a parent binds by scanning that code. */
export function boundBy({ students }: School, code: string | null) {
  const student = students.find((one) => bindingCode(one) === code);
  if (!student) throw new Refusal('二维码无效', 404);
  return student;
}
