import { omit, pick } from 'es-toolkit';
import { settings } from '../../src/settings';
import type {
  StudentForm,
  StudentProfile,
  StudentValues,
} from '../../src/students/StudentApi/record';
import { keyOf } from '../common/attachments';
import { now } from '../common/clock';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { Org, School, StudentRecord } from '../School';
import { pinyinOf } from './pinyinOf';

/** What stands in a place of its own. Everything else that an org records stays in `more`. */
const OWN = ['sex', 'grade', 'school', 'note', 'birthday', 'age'] as const;

const LONGEST_NAME = 50;

/** The record as its form begins with it. */
export function valuesOf(school: School, org: Org, student: StudentRecord): StudentValues {
  const { name, avatar_uri = '', mobiles, channel_name: source, more } = student;
  const choices = school.studentFields.flatMap(({ org_id, refer_key, options }) => {
    const ids = more?.[refer_key];
    if (org_id !== org.id || !options || !Array.isArray(ids)) return [];
    return [[refer_key, options.filter(({ id }) => ids.includes(id))]];
  });
  return {
    ...more,
    ...Object.fromEntries(choices),
    ...Object.fromEntries(OWN.map((key) => [key, student[key]])),
    name,
    avatar: keyOf(avatar_uri),
    avatar_uri,
    mobiles,
    source,
  };
}

/** The same in words, in the org's order. */
export function infoOf(school: School, org: Org, student: StudentRecord) {
  const values: StudentValues = valuesOf(school, org, student);
  const textOf = (key: string, unit = '') => {
    if (key === 'age+birthday') return values.birthday || (values.age ? `${values.age}岁` : '');
    const value = values[key];
    if (Array.isArray(value)) return value.map((one) => one.value ?? one.mobile).join('、');
    return value ? `${value}${unit}` : '';
  };
  const shown = school.studentFields.filter(
    ({ org_id, refer_key }) => org_id === org.id && refer_key !== 'avatar',
  );
  return shown.map(({ refer_key, title, unit }) => ({
    refer_key,
    title,
    value: textOf(refer_key, unit),
  })) satisfies StudentProfile['student_info_list'];
}

/**
 * Puts a form into the record. It began with the whole record, so what it leaves out is none; only
 * what the org doesn't ask any more stays as it was. Leads have a form with fields of its own.
 */
export function fillIn(school: School, org: Org, student: StudentRecord, form: StudentForm) {
  const { name, mobiles = [], avatar, channel_name, server_id, id, status, ...rest } = form;
  if (!name?.trim()) throw new Refusal('请输入姓名');
  if (name.length > LONGEST_NAME) throw new Refusal('姓名太长');
  const fields = school.studentFields.filter(({ org_id }) => org_id === org.id);
  const asked = new Set(fields.flatMap(({ refer_key }) => refer_key.split('+')));
  const isNew = server_id && server_id !== student.server?.id;
  const server = isNew ? find(school, org, 'staff', server_id) : student.server;

  if (name !== student.name) Object.assign(student, { name, pinyin_name: pinyinOf(name) });
  if (avatar) student.avatar_uri = settings.fileHost + avatar;
  const isDefault = ({ mobile }: { mobile: string }) => mobile === student.default_mobile;
  if (!mobiles.some(isDefault)) {
    const corrected = mobiles[student.mobiles?.findIndex(isDefault) ?? 0];
    student.default_mobile = (corrected ?? mobiles[0])?.mobile ?? '';
  }
  student.mobiles = mobiles;
  if (channel_name || asked.has('source')) student.channel_name = channel_name;
  student.server = server;

  const isOwn = (key: string) => OWN.some((one) => one === key);
  const own = OWN.filter((key) => rest[key] || asked.has(key));
  Object.assign(student, Object.fromEntries(own.map((key) => [key, rest[key] || undefined])));
  const others = Object.entries(rest).filter(([key]) => !isOwn(key));
  student.more = { ...student.more, ...Object.fromEntries(others) };
}

/**
 * Takes a field's values out of the records. Leads keep theirs, which another form still asks for, and
 * analyses go on counting where students came from.
 */
export function forgetField({ students }: School, { id }: Org, refer_key: string) {
  const keys = refer_key.split('+');
  const none = Object.fromEntries(keys.map((key) => [key, undefined]));
  for (const student of students) {
    if (student.org_id !== id || student.new_status === 'suspect') continue;
    Object.assign(student, pick(none, OWN), { more: omit(student.more ?? {}, keys) });
  }
}

/** A new student, by the same form. */
export function addStudent(
  school: School,
  org: Org,
  new_status: StudentRecord['new_status'],
  form: StudentForm,
) {
  const id = nextId(school, 'students');
  const since = new_status === 'in_progress' ? now() : undefined;
  const student: StudentRecord = {
    id,
    org_id: org.id,
    name: '',
    pinyin_name: '',
    new_status,
    since,
  };
  fillIn(school, org, student, form);
  school.students.push(student);
  return student;
}
