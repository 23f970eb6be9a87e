import type { Profile } from '../../src/account/LoginReply';
import type { Person, School, Staff } from '../School';
import { nextId } from './lists';
import { Refusal } from './routes';

/** A mobile as the school keeps it: Chinese ones without their dialling code. */
export function mobileOf(sent: string) {
  const mobile = sent.replace(/^0086/, '');
  if (!/^(1\d{10}|00[1-9]\d{5,17})$/.test(mobile)) throw new Refusal('请输入正确的手机号');
  return mobile;
}

/** Whoever has this mobile; a new user if nobody does. */
export function personOf(school: School, mobile: string) {
  const { people } = school;
  const known = people.find((one) => one.mobile === mobile);
  if (known) return known;
  const person: Person = { id: nextId(school, 'people'), mobile, name: '', avatar_uri: '' };
  people.push(person);
  return person;
}

/** What the app is told of its user. */
export function profileOf({ staff, orgs }: School, { id, mobile, name, avatar_uri }: Person) {
  const places = new Set(staff.filter((one) => one.user_id === id).map(({ org_id }) => org_id));
  const own = orgs.filter((org) => places.has(org.id));
  const profile: Profile = { id, mobile, name, avatar_uri };
  return { ...profile, orgs: own.map((org) => ({ id: org.id, name: org.name })) };
}

/** Gives whoever has the mobile a place in an org. */
export function engage(school: School, org_id: number, { mobile, ...place }: Engagement) {
  const unactivated = !school.people.some((one) => one.mobile === mobile);
  const { id: user_id, avatar_uri } = personOf(school, mobile);
  const staff: Staff = {
    id: nextId(school, 'staff'),
    org_id,
    user_id,
    mobile,
    avatar_uri,
    ...place,
    unactivated,
  };
  school.staff.push(staff);
  return staff;
}
type Engagement = Pick<Staff, 'name' | 'mobile' | 'roles'>;
