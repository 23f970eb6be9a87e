/*
 * Fills one org of the school with made-up students, pushing each straight into `school.students`.
 * Name, sex, pinyin and picture hang together through the name, while grade, tags and mobile
 * relation are drawn from `random`. Position in the loop settles note, channel, staff member and
 * status, so those depend on `count` and order. Some students also get a parent in
 * `school.wechatFriends`.
 */
import { nextId } from '../common/lists';
import { sourceNames } from '../org/sources';
import type { Org, School } from '../School';
import { pinyinOf } from '../students/pinyinOf';
import { timeOf } from './dates';
import { faceOf } from './faces';
import { firstStudents, namesFrom, sexOf } from './names';
import type { Random } from './random';

const SCHOOLS = ['向阳小学', '实验小学', '外国语小学', '第二中心小学'];
/**
 * Youngest first: the index also sets the birth year, so index 2 in 2030 gives 2022.
 */
const GRADES = ['大班', '一年级', '二年级', '三年级', '四年级', '五年级', '六年级'];
const TAGS = ['老生', '转介绍', '考级', '比赛', '慢热', '住得近'];

/**
 * Dealt out in turn from the second entry: the first student gets the allergy note, the third the
 * bus note, the sixth the allergy note again.
 */
const NOTES = [
  '',
  '花生、芒果过敏，课间点心先问过妈妈。周三、周五妈妈不方便接电话，急事打爸爸手机。放学由外婆来接，接到后请在家长群里说一声。冬天容易流鼻血，座位别靠着空调出风口。',
  '',
  '下课后自己坐校车回家',
  '',
];

/** Nine in ten come to lessons; the others used to, or may do so one day. */
export function sampleStudents(school: School, { id: org_id }: Org, count: number, random: Random) {
  const { pick, between, chance } = random;
  const names = namesFrom(random, org_id === 3 ? firstStudents : []);
  const year = new Date().getFullYear();
  const managers = school.staff.filter(
    (one) => one.org_id === org_id && one.roles.includes('教务'),
  );
  for (let i = 0; i < count; i++) {
    const id = nextId(school, 'students');
    const name = names.next().value;
    const grade = between(0, GRADES.length - 1);
    // Id 57 gives 13900000057, so different ids give different numbers.
    const mobile = `139${String(id).padStart(8, '0')}`;
    // With a count of 20, places 0 to 17 are in progress, 18 is a suspect and 19 left at
    // `timeOf(-7)`. `server` runs over twice the managers' number, so half the places stay without
    // one.
    school.students.push({
      id,
      org_id,
      name,
      pinyin_name: pinyinOf(name),
      avatar_uri: avatar(name, i + 1, random),
      sex: sexOf(name),
      birthday: `${year - 6 - grade}-${two(between(1, 12))}-${two(between(1, 28))}`,
      grade: GRADES[grade],
      school: pick(SCHOOLS),
      tags: chance(0.3) ? [pick(TAGS)] : [],
      note: NOTES[(i + 1) % NOTES.length],
      channel_name: sourceNames[(i + 1) % sourceNames.length],
      server: managers[(i + 1) % (managers.length * 2)],
      ...(i < count * 0.9
        ? { new_status: 'in_progress' }
        : i % 2
          ? { new_status: 'history', gone: { time: timeOf(7 * (i - count)), by: managers[0] } }
          : { new_status: 'suspect' }),
      default_mobile: mobile,
      mobiles: [{ mobile, relation: pick(['母亲', '父亲', '奶奶']) }],
      bind_wechat: chance(0.7),
    });
    if (i % 5 === 0) {
      // Must follow the push above, as `slice(-1)` takes the student just added. Without a
      // manager, `added` is empty.
      school.wechatFriends.push({
        external_userid: `wm${id}`,
        org_id,
        name: `${name}家长`,
        wechat_type: 1,
        tags: [],
        students: school.students.slice(-1),
        added: managers.slice(0, 1).map((by) => ({ by, time: timeOf(-90), way: '扫描名片二维码' })),
      });
    }
  }
}

/** Most have a picture, some only a letter, some nothing yet. */
function avatar(name: string, place: number, { between }: Random) {
  // 1 gives no picture, 2 and 3 the first letter, the rest a face.
  const luck = between(1, 10);
  if (luck === 1) return '';
  return luck < 4 ? `mlocal_image=${name[0]}` : faceOf(sexOf(name), place);
}

const two = (n: number) => String(n).padStart(2, '0');
