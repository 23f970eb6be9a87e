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

/** Whom somebody of the staff has in their phone: a few parents, and people who may become some. */
export const contactsOf = ({ students }: School, org_id: number) => [
  ...students
    .filter((one) => one.org_id === org_id && one.default_mobile)
    .slice(0, 3)
    .map(({ name, default_mobile: mobile = '' }) => ({
      name: `${name}家长`,
      numbers: [`+86 ${mobile.slice(0, 3)}-${mobile.slice(3, 7)}-${mobile.slice(7)}`],
    })),
  { name: '郭晓燕', numbers: ['138 1200 3401', '(021)6400-3401'] },
  { name: '安然', numbers: ['+86 13812003402'] },
  { name: 'Lucy', numbers: ['138-1200-3403'] },
  { name: '120急救', numbers: ['120'] },
];
