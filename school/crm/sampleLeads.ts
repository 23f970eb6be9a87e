/*
 * Turns a table of stories into leads whose talks are overdue, due today, still to come or ended.
 * `sampleLeads` finds or makes a student for each story, adds the lead and its talks, then sorts
 * the activities and sets the rule for recycling. Last, `tellOfFirst` gives the first lead trials,
 * an order, WeChat friends and a namesake's record at another campus. Students, staff, lessons and
 * card types have to be in the school before.
 */
import { placeOrder } from '../books/enrol';
import { keptAttachments } from '../common/attachments';
import type { Org, School, Staff, StudentRecord } from '../School';
import { timeOf } from '../sample/dates';
import { faceOf } from '../sample/faces';
import { pictureKey } from '../sample/files';
import { sexOf } from '../sample/names';
import { addStudent } from '../students/studentForm';
import { invite } from '../timetable/guests';
import { tell } from './leadActivities';
import { addLead } from './leadForm';
import type { LeadRecord } from './leads';
import { talk, type WechatFriend } from './wechatFriends';

/** Days from today and a time of day. */
type Moment = [days: number, time: string];
/**
 * `next` sets the hour of the next talk; the latest talk that has one decides what `nextFollow`
 * looks at.
 */
type Talk = [when: Moment, method: string, content: string, next?: Moment];

/**
 * A story with a `name` makes a new student; one without takes the next interested student of the
 * campus.
 */
interface Story extends Pick<LeadRecord, 'intention'> {
  /** Of whoever isn't among the students yet. */
  name?: string;
  /** Somebody else follows them, not the principal. */
  other?: boolean;
  /** How many days ago the talks began. */
  since: number;
  talks: Talk[];
  ended?: [as: 'finished' | 'abandoned', when: Moment, note?: string];
}

/**
 * The first story has to keep its name and a talk, since `tellOfFirst` builds on both. Its talk at
 * 19:12 five days ago sees to the one due at 19:00, and its last talk sets today at 19:30, so
 * `dueIn` gives 'today'. The fourth was due yesterday at 18:00 and nobody has talked since:
 * 'overdue'.
 */
const stories: Story[] = [
  {
    name: '林小满',
    intention: 'A',
    since: 8,
    talks: [
      [[-7, '16:52'], '到店', '到店参观，孩子坐下就画，不肯走。妈妈留了电话。', [-5, '19:00']],
      [[-5, '19:12'], '微信', '发了创意美术的课表，周六下午合适。'],
      [
        [-1, '19:42'],
        '电话',
        '过几天来试听，妈妈想当面问清楚：用不完的课时能不能退。',
        [0, '19:30'],
      ],
    ],
  },
  {
    name: '欧阳若汐（Olivia）',
    intention: 'B',
    since: 13,
    talks: [
      [
        [-6, '10:20'],
        '微信',
        '月底从国外回来，想插班学中国舞。四级的证书在老家，寄到以后再约时间请老师看看能跟哪个班。',
        [4, '10:00'],
      ],
    ],
  },
  { name: '程一诺', intention: 'C', since: 0, talks: [] },
  {
    name: '赵景行',
    since: 2,
    talks: [[[-2, '11:05'], '电话', '电话没人接，发了短信。', [-1, '18:00']]],
  },
  {
    name: '司徒明月（Luna）',
    intention: 'B',
    other: true,
    since: 60,
    talks: [
      [[-45, '17:30'], '电话', '妈妈在外地出差，下个月再联系。'],
      [
        [-20, '18:02'],
        '电话',
        '下个月就转去苏州，琴也搬走了。放假会回来住一个月，到时候问问集训营。',
      ],
    ],
    ended: ['abandoned', [-20, '18:05'], '孩子转学去了苏州，放假再联系'],
  },
  {
    intention: 'A',
    since: 11,
    talks: [[[-3, '15:10'], '电话', '约好今天给答复，爸爸在比较两家。', [0, '10:00']]],
  },
  {
    intention: 'B',
    since: 17,
    talks: [[[-9, '18:40'], '到店', '试听后说考虑几天。', [-2, '18:00']]],
  },
  {
    other: true,
    intention: 'C',
    since: 12,
    talks: [[[-4, '09:30'], '微信', '想等暑假班，把时间表发过去了。', [3, '10:00']]],
  },
  {
    intention: 'D',
    since: 15,
    talks: [[[-10, '14:00'], '短信', '暂时没空，过阵子再说。']],
  },
  {
    other: true,
    intention: 'A',
    since: 6,
    talks: [[[-1, '12:15'], '电话', '明天带孩子过来，准备好合同。', [0, '17:00']]],
  },
  {
    other: true,
    intention: 'B',
    since: 28,
    talks: [[[-28, '10:10'], '电话', '孩子住校，只有周日有空。']],
  },
  {
    other: true,
    since: 34,
    talks: [[[-16, '16:00'], '电话', '来回要两个小时，算了。']],
    ended: ['abandoned', [-3, '16:00'], '离家太远'],
  },
  {
    other: true,
    intention: 'A',
    since: 20,
    talks: [[[-7, '10:30'], '到店', '当场定了年卡。']],
    ended: ['finished', [-6, '11:00']],
  },
  {
    intention: 'C',
    since: 21,
    talks: [[[-12, '19:20'], '电话', '问了价格，说要和家里商量。', [-6, '19:00']]],
  },
  {
    since: 40,
    talks: [],
    ended: ['abandoned', [-9, '20:00'], '号码是空号'],
  },
  { other: true, intention: 'E', since: 5, talks: [] },
];

/** Whoever is only interested so far, in every state that talks can be in. */
export function sampleLeads(school: School, org: Org) {
  const staff = school.staff.filter((one) => one.org_id === org.id);
  // The campus needs somebody in each of these two roles: `!` checks nothing when the code runs,
  // and leads would be left without a salesman.
  const lead = staff.find(({ roles }) => roles.includes('校长'))!;
  const adviser = staff.find(({ roles }) => roles.includes('课程顾问'))!;
  // `filter` makes a new array, so `shift` below takes nobody out of `school.students`. It is made
  // before the newcomers are added, so they aren't given to a second story.
  const suspects = school.students.filter(
    (one) => one.org_id === org.id && one.new_status === 'suspect',
  );

  // Ten digits and the place make eleven only for places 0 to 9, so named stories belong among the
  // first ten.
  const newcomer = (name: string, place: number) => {
    const mobile = `1381620457${place}`;
    const form = { name, mobiles: [{ mobile, relation: '妈妈' }], channel_name: '老学员转介绍' };
    const student = addStudent(school, org, 'suspect', form);
    return Object.assign(student, { avatar_uri: faceOf(sexOf(name), place) });
  };
  // Once the interested students run out, a story without a name gives `[]` and drops out.
  const leads = stories.flatMap(({ name, other, since, talks, ended, intention }, place) => {
    const student = name ? newcomer(name, place) : suspects.shift();
    if (!student) return [];
    const salesman = other ? adviser : lead;
    // Talks that begin today begin at midnight, as 09:20 may still lie ahead.
    const one = addLead(
      school,
      org,
      student,
      { salesman, intention, creator: adviser },
      timeOf(-since, since ? '09:20' : '00:00'),
    );
    for (const [when, contact_method, content, next] of talks) {
      const next_follow_time = next && timeOf(...next);
      const act = { time: timeOf(...when), by: salesman };
      tell(school, { lead: one, contact_method, content, next_follow_time, ...act });
    }
    if (ended) {
      const [as, when, note] = ended;
      one.ended = { as, time: timeOf(...when), by: salesman, note };
    }
    return one;
  });
  // The stories have taken theirs out by now, so these are the students left over.
  for (const student of suspects)
    addLead(school, org, student, { salesman: adviser, creator: adviser }, timeOf(-1));

  // Talks were told story by story. This has to come before `tellOfFirst`, which takes the first
  // match as the oldest.
  school.leadActivities.sort((one, other) => one.time - other.time);
  // The story that began 28 days ago, with its one talk that day, shows the warning: 30 - 3 = 27
  // days have passed, so `willRecycle` holds, while `recycleLeads` leaves the lead alone until day
  // 30.
  school.publicSeas.set(org.id, { auto_recycle: true, after_no_contact: 30, notify_before: 3 });
  tellOfFirst(school, org, leads[0]);
}

/** One of them has all that a lead's page can show. */
function tellOfFirst(school: School, org: Org, { student, salesman: by }: LeadRecord) {
  // With the list sorted, this is the oldest talk: the visit seven days ago.
  const [last] = school.leadActivities.filter((one) => one.lead.student === student);
  last.attachments = keptAttachments([{ image: pictureKey('castle') }]);
  Object.assign(student, { tags: ['周末班', '有绘画基础', '住得近'], birthday: '2019-04-16' });
  student.mobiles?.push({ mobile: '13501778230', relation: '爸爸' });
  befriend(school, org, student, by);

  // Takes the first fitting lesson in the school's list after that day. If there is none, the
  // trial is simply left out.
  const tries = (from: number, tag?: '请假') => {
    const lesson = school.lessons.find(
      (one) =>
        one.org_id === org.id &&
        one.start_time > timeOf(from) &&
        one.class.type === 'group' &&
        !one.suspended &&
        !one.bookable,
    );
    // Six days ago lies within the present talks, which began eight days ago.
    if (lesson) invite(lesson, [{ student, have_trial_lesson: true, tag }], timeOf(-6));
  };
  tries(-4, '请假');
  tries(3);

  // The campus must have a card type of this category, or the order below has nothing to sell.
  const card_type = school.cardTypes.find(
    ({ org_id, category }) => org_id === org.id && category === 'class_hour',
  )!;
  const wish = { cards: [{ card_type, count: 48, origin_amount: 592_850 }] };
  // Midnight has passed at whatever hour the sample is made, so the order doesn't lie in the
  // future.
  placeOrder(school, org.id, student, wish, { time: timeOf(0, '00:00'), by });

  twin(school, student);
}

/** Both parents are friends in WeChat Work; somebody else has taken the school off. */
function befriend(school: School, { id: org_id }: Org, student: StudentRecord, by?: Staff) {
  const added = by ? [{ by, time: timeOf(-8), way: '扫描名片二维码' }] : [];
  // The other two friends are copied from her, so whatever differs has to be overridden.
  const mother: WechatFriend = {
    external_userid: 'wm-1',
    org_id,
    name: '阳光灿烂',
    alias: '小满妈妈',
    avatar: faceOf('女', 12),
    wechat_type: 1,
    tags: ['高意向', '老学员介绍'],
    students: [student],
    added,
  };
  // `alias` is set to `undefined` on purpose: left out, the spread would keep the mother's.
  const father = { name: '林先生', alias: undefined, avatar: faceOf('男', 18), wechat_type: 2 };
  school.wechatFriends.push(
    mother,
    { ...mother, ...father, external_userid: 'wm-2', tags: [], students: [student] },
    {
      ...mother,
      external_userid: 'wm-3',
      name: '云淡风轻',
      alias: undefined,
      avatar: undefined,
      tags: [],
      students: [],
      added: [],
    },
  );
  const content = '发了周末班的课表，说晚上和爸爸商量。';
  talk(school, mother, { content, contact_method: '微信' }, { time: timeOf(-5, '20:10'), by });
}

/** Another campus knows one of the numbers, too. */
function twin(school: School, { mobiles = [] }: StudentRecord) {
  const near = school.orgs.find(({ name }) => name.includes('静安'));
  // Without such a campus `near?.id` is `undefined`, which matches no campus id, so the check
  // below ends it quietly.
  const by = school.staff.find(
    ({ org_id, roles }) => org_id === near?.id && roles.includes('课程顾问'),
  );
  if (!near || !by) return;
  // Only the first number is shared, not the father's, which was added after it.
  const form = { name: '林小米', mobiles: mobiles.slice(0, 1) };
  addLead(school, near, addStudent(school, near, 'suspect', form), { salesman: by }, timeOf(-3));
}
