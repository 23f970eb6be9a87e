/*
 * Gives an org a past of teacher reviews, with some parents' praise and answers. It walks the
 * lessons up to timeOf(-1) and decides by chance, for each signed student, whether there is a
 * review, whether it was read and what came back.
 */
import { DAY } from '../../src/common/time/Day';
import { nextId } from '../common/lists';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { during } from '../sample/lessons';
import { randomFrom } from '../sample/random';
import { lessonsBetween } from '../timetable/figures';
import type { MomentRecord, Said } from './Growth';
import { addMoment } from './records';

/** What teachers say, by course. */
const WORDS: Record<string, string[]> = {
  少儿编程: ['调试时很有耐心，先找出错的那一行再改。', '循环想清楚了，回家试着换一个图案。'],
  创意美术: ['配色很大胆，画面比上次完整。', '观察得很仔细，背景可以再丰富一点。'],
  钢琴: ['左手的节奏稳了，回家每天慢练两遍。', '曲子已经连贯，指尖再立起来一点。'],
  声乐: ['音准稳了很多，换气的位置再注意一下。', '今天敢大声唱了，节奏跟得很准。'],
  篮球: ['运球时会抬头看了，左手还要多练。', '防守脚步很积极，体能也有进步。'],
  书法: ['横画很平，收笔再慢一点。', '握笔姿势对了，字的结构也稳了。'],
  口才: ['今天第一个上台，声音很响亮。', '讲故事有了表情，停顿可以再长一点。'],
  舞蹈: ['动作记得很快，手臂再延伸一点。', '重拍跟得很准，压腿也有进步。'],
  围棋: ['会先看对方的意图再落子了。', '死活题做得又快又准。'],
  瑜伽: ['体式很稳，注意放松肩膀。', '呼吸和动作配合得很好。'],
};
const ANSWERS = ['谢谢老师，我们在家继续练！', '孩子回来一直在讲今天的课。'];

/** What teachers have said of lessons, some more often than others, all more and more, and parents' answers. */
export function sampleReviews(school: School, { id: org_id }: Org) {
  const { chance, pick } = randomFrom(org_id);
  for (const lesson of lessonsBetween(school, [0, timeOf(-1)], { org_id })) {
    const act = { ...during(lesson), time: lesson.end_time };
    // A course without an entry in WORDS gives undefined, and its students are passed over below.
    const words = WORDS[lesson.class.course?.name ?? ''];
    const days = (timeOf(0) - lesson.start_time) / DAY;
    // The teacher's id sets a base from 0.45 to 0.85, and older lessons get less of it. Id 7 gives
    // 0.65; a lesson 100 days back makes that 0.65 × 0.8 = 0.52.
    const share = (0.45 + ((act.by?.id ?? 0) % 5) / 10) * (1 - days / 500);
    for (const { signed, student } of lesson.students) {
      if (!words || !signed || !chance(share)) continue;
      const content = pick(words);
      const told = { type: 'teacher_review' as const, lesson, student, content, attachments: [] };
      // addMoment returns the stored object, so setting read and pushing praise below changes the
      // school's own record.
      const review = addMoment(school, told, act);
      review.read = chance(0.8);
      // A review that wasn't read can have neither praise nor an answer.
      if (!review.read) continue;
      const parent = { time: review.time + 3600, parent: `${student.name.slice(1)}妈妈` };
      if (chance(0.4)) review.praises.push(parent);
      if (chance(0.25)) answer(school, review, pick(ANSWERS), parent);
    }
  }
}

function answer(school: School, under: MomentRecord, content: string, parent: Said) {
  const id = nextId(school, 'comments');
  school.comments.push({ id, org_id: under.org_id, under, content, attachments: [], ...parent });
}
