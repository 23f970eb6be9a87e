import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';

const CHECK = '/crm/add_leads/check_conflict.json';

function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  return { school, ...school.records };
}

test('an org knows a lead again by what it has chosen for that', async () => {
  const { school, leads, leadStrategies } = principal();
  const own = leads.find(({ salesman, ended }) => salesman?.user_id === 1 && !ended)!;
  const { name, mobiles } = own.student;
  const sent = { name: '别名', mobiles, wechat_username: '' };
  const known = [{ leads_id: own.id, self_follow: true, receivable: false }];
  expect(await school.post(CHECK, sent)).toMatchObject({ students: known });
  leadStrategies.set(3, 'mobile+name|wechat_username+name');
  expect(await school.post(CHECK, sent)).toMatchObject({ students: [] });
  expect(await school.post(CHECK, { ...sent, name })).toMatchObject({ students: known });
});

test('nobody takes a lead away from a colleague, by its id or by its student', async () => {
  const { school, leads } = principal();
  const other = leads.find(({ salesman, ended }) => salesman?.user_id !== 1 && !ended)!;
  const { id: leads_id, student, salesman } = other;
  const refused = { status: 422, msg: expect.stringContaining('正在跟进') };
  expect(await school.post('/crm/receive_leads.json', { leads_id })).toMatchObject(refused);
  const path = '/crm/add_leads/by_choice_student.json';
  expect(await school.post(path, { student_id: student.id })).toMatchObject(refused);
  expect(other.salesman).toBe(salesman);
});

test('a lead tries a lesson, and whoever opens the sign finds the lead', async () => {
  const { school, leads, lessons } = principal();
  const [{ id: leads_id, student, salesman }] = leads;
  const now = Date.now() / 1000;
  const { id: lesson_id } = lessons.find((one) => one.org_id === 3 && one.start_time > now)!;
  await school.post('/trial_lessons/v2/add_follow.json', { lesson_id, leads_id });
  const place = { lesson_id, student_id: student.id };
  expect(await school.get('/sign/v2', place)).toMatchObject({
    trial_student: {
      followed_leads: { id: leads_id, last_followed_salesman: { name: salesman?.name } },
    },
  });
  const detail = await school.get('/students/detail', { student_id: student.id });
  expect(detail.followed_leads).toMatchObject([{ have_trial_lesson: true }]);
});

test('a new lead keeps what its form asks, though the form of students does not', async () => {
  const { school, students } = principal();
  for (const refer_key of ['source', 'grade']) {
    const path = '/fields/student/delete.json';
    expect(await school.post(path, { refer_key })).toMatchObject({ status: 200 });
  }
  const form = { name: '新线索', source: '地推', grade: '大班', salesman_id: 1 };
  expect(await school.post('/crm/add_leads.json', form)).toMatchObject({ status: 200 });
  expect(students.at(-1)).toMatchObject({ name: '新线索', channel_name: '地推', grade: '大班' });
});
