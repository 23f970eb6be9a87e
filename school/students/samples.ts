/*
 * Adds sample students who hold a card but are put into no class.
 */
import { openCard } from '../books/fill';
import { give } from '../books/handling';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { addStudent } from './studentForm';

/** Have had a card for months, and still no class. */
const FORGOTTEN = ['罗一鸣', '秦可心', '高以恒'];

function forgotten(school: School, org: Org) {
  const card_type = school.cardTypes.find(
    (one) => one.org_id === org.id && one.category === 'class_hour',
  );
  // A campus without a card type counted in class hours gets none of them.
  if (!card_type) return;
  for (const [place, name] of FORGOTTEN.entries()) {
    const mobile = `1391200340${place}`;
    const form = { name, mobiles: [{ mobile, relation: '母亲' }] };
    const student = addStudent(school, org, 'in_progress', form);
    // They came 80, 73 and 66 days ago and got 12, 11 and 10 lessons, dated to that day.
    student.since = timeOf(-80 + 7 * place);
    const card = openCard(school, org.id, student, card_type);
    give(school, card, { count: 12 - place }, { time: student.since });
  }
}

export const samples = [forgotten];
