/*
 * Fills the school's shared arrays with the records of one campus, each marked with its `org_id`.
 * One random source made from the org's id is handed to the staff, the students and the classes in
 * turn. Stations have to be added before the rooms that refer to them.
 */
import { keptAttachments } from '../common/attachments';
import { nextId } from '../common/lists';
import { addSources } from '../org/sources';
import { addFields } from '../resources/fields';
import type { Org, School } from '../School';
import { sampleClasses } from './classes';
import { faceOf } from './faces';
import { type PictureName, pictureKey } from './files';
import { namesFrom, sexOf, teachers } from './names';
import { type Random, randomFrom } from './random';
import { sampleStudents } from './students';
import { courses, type Plan, rooms, stations } from './timetable';

interface Size {
  students: number;
  staff: number;
  plans: Plan[];
}

/** Fills a campus: staff, rooms, courses, students, classes and their lessons. */
export function sampleCampus(school: School, org: Org, { students, staff, plans }: Size) {
  const random = randomFrom(org.id);
  const org_id = org.id;
  hire(school, org, staff, random);
  addFields(school, org_id);
  addSources(school, org_id);

  // The default covers stations and rooms without pictures.
  const kept = (pictures: PictureName[] = []) =>
    keptAttachments(pictures.map((name) => ({ image: pictureKey(name) })));
  // `pictures` is taken out of the spread, since the stored record has attachments instead.
  for (const { pictures, ...station } of stations) {
    const attachments = kept(pictures);
    school.stations.push({ ...station, id: nextId(school, 'stations'), org_id, attachments });
  }
  for (const { station, pictures, ...room } of rooms) {
    // The station is looked up by name within this campus, as other campuses can have stations of
    // the same name. The object itself is stored, which the classroom counts and station deletion
    // compare by identity.
    school.classrooms.push({
      ...room,
      id: nextId(school, 'classrooms'),
      org_id,
      attachments: kept(pictures),
      learning_station: school.stations.find(
        (one) => one.org_id === org_id && one.name === station,
      ),
    });
  }
  // Each course brings a card type with it; one that names no category is counted in class hours.
  for (const { name, note, card, category = 'class_hour' } of courses) {
    school.courses.push({ id: nextId(school, 'courses'), org_id, name, note });
    school.cardTypes.push({ id: nextId(school, 'cardTypes'), org_id, name: card, category });
  }

  for (const account of accounts) {
    // The spread gives each campus its own copy of the account.
    school.accounts.push({ ...account, id: nextId(school, 'accounts'), org_id });
  }
  sampleStudents(school, org, students, random);
  sampleClasses(school, org, plans, random);
}

const accounts = [
  { name: '现金', type: 'cash', account_number: '前台备用金' },
  {
    name: '招商银行',
    type: 'bank',
    account_number: '6214850211036021',
    owner: '上海青屿教育科技有限公司',
    note: '对公账户，每月5日对账',
  },
  { name: '微信收款码', type: 'wechat', account_number: 'qingyu_edu', owner: '周子航' },
];

const ROLES = [['教务'], ['课程顾问'], ['前台'], ['财务'], ['老师', '课程顾问']];

/** The teachers of the timetable, then others up to the number wanted. */
function hire(school: School, { id: org_id }: Org, count: number, random: Random) {
  // Only org 3 hands the timetable's teachers to the name source.
  const names = namesFrom(random, org_id === 3 ? teachers : []);
  for (let i = 0; i < count; i++) {
    const name = names.next().value;
    // A name already used at this campus is skipped and not replaced, so there can be fewer staff
    // than `count`.
    if (school.staff.some((one) => one.org_id === org_id && one.name === name)) continue;
    const user_id = nextId(school, 'people');
    // Counts people of all campuses, so numbers go on from one campus to the next: place 7 gives
    // 13800001007. The number keeps 11 digits up to place 8999.
    const place = school.people.length + 1;
    const mobile = `1380000${1000 + place}`;
    const avatar_uri = faceOf(sexOf(name), place);
    school.people.push({ id: user_id, mobile, name, avatar_uri });
    // The staff record ties the person to the org through `user_id`. The first places, as many as
    // there are teachers, get the teacher's role at any campus; later ones go round ROLES, so a
    // remainder of 4 gives two roles at once.
    school.staff.push({
      id: nextId(school, 'staff'),
      org_id,
      user_id,
      name,
      mobile,
      avatar_uri,
      roles: i < teachers.length ? ['老师'] : ROLES[i % ROLES.length],
      unactivated: i === count - 1,
    });
  }
}
