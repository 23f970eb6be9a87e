import { nextId } from '../common/lists';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { during } from '../sample/lessons';
import { lessonsBetween } from '../timetable/figures';
import type { MomentRecord } from './Growth';
import { addMoment } from './records';

const WORDS = [
  '今天第一个举手，回答也很完整。',
  '比上次专注得多，作业记得补上。',
  '和同桌配合得很好，会主动帮忙了。',
  '基础很稳，下节课可以试试难一点的。',
];
const ANSWERS = ['谢谢老师，我们在家继续练！', '孩子回来一直在讲今天的课。'];

/** One in ten is enough to tell how things have gone. */
const EVERY = 10;

/** What teachers have said of the last weeks' lessons, and some parents' answers. */
export function sampleReviews(school: School, { id: org_id }: Org) {
  const signs = lessonsBetween(school, [timeOf(-35), timeOf(-1)], { org_id }).flatMap((lesson) =>
    lesson.students.filter(({ signed }) => signed).map(({ student }) => ({ lesson, student })),
  );
  for (const [place, { lesson, student }] of signs.entries()) {
    if (place % EVERY) continue;
    const turn = place / EVERY;
    const content = WORDS[turn % WORDS.length];
    const act = { ...during(lesson), time: lesson.end_time };
    const told = { type: 'teacher_review' as const, lesson, student, content, attachments: [] };
    const review = addMoment(school, told, act);
    review.read = turn % 3 < 2;
    if (turn % 3 === 0) answer(school, review, ANSWERS[turn % ANSWERS.length]);
  }
}

function answer(school: School, moment: MomentRecord, content: string) {
  const { org_id, student } = moment;
  const said = { time: moment.time + 3600, parent: `${student.name.slice(1)}妈妈` };
  const id = nextId(school, 'comments');
  school.comments.push({ id, org_id, under: moment, content, attachments: [], ...said });
  moment.praises.push(said);
}
