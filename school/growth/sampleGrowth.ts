/*
 * Fills a school with sample growth records for three lessons: reviews, works, follow-up records,
 * score categories and one transcript. The texts stand in tables at the top, and tell() turns each
 * into a stored moment with the lesson's teacher and time. One review also goes through talk(),
 * which adds praise and a short exchange with a parent. The lessons and their rolls must be in the
 * school before this runs, as students are looked up there by place or name.
 */
import { settings } from '../../src/settings';
import { keptAttachments } from '../common/attachments';
import { nextId } from '../common/lists';
import type { LessonRecord, School, StudentRecord } from '../School';
import { type PictureName, pictureKey, RECORDING } from '../sample/files';
import { during, soFar } from '../sample/lessons';
import { lessonOn } from '../sample/stories';
import type { CommentRecord, MomentRecord } from './Growth';
import { addMoment } from './records';

/**
 * Pictures are the open end of the tuple: none, one or several may follow the content.
 */
type Told = [name: string, content: string, ...pictures: PictureName[]];

const ART_REVIEW =
  '今天画的城堡有两座塔，每扇窗都朝着太阳。配色很大胆，回家可以试试只用三种颜色再画一张。';

const PYTHON_REVIEWS: Told[] = [
  ['顾一宁', '第一次独立写出了嵌套循环，还主动帮同桌找错误。', 'spiral'],
  ['叶书瑶', '图形很有创意，循环次数和角度的关系已经想清楚了。', 'star', 'spiral'],
  ['苏景行', '思路清楚，下次写完记得先自己检查缩进。'],
  ['方泽宇', '今天很专注，四个练习全部完成。'],
  ['夏子墨', '会用变量控制颜色了。回家试着让图形转起来。', 'spiral'],
];
const PYTHON_WORKS: Told[] = [
  ['叶书瑶', '《星空》：五种颜色，一个循环。', 'star'],
  ['苏景行', '会转弯的海龟', 'spiral'],
  ['程乐怡', '', 'robot', 'spiral', 'star'],
];

/**
 * Eleven scores for at most eleven painters, matched by place. Whoever raises the limit in the
 * slice below has to add scores here, or the last ones get undefined.
 */
const SCORES = [98, 92, 76, 88, 95, 83, 90, 79, 86, 91, 94];

/** What today's lessons have brought: reviews, works, follow-up records and scores. */
export function sampleGrowth(school: School) {
  const art = lessonOn(school, 0, '创意美术启蒙A班');
  const python = lessonOn(school, 0, 'Python编程进阶2班');
  const speech = lessonOn(school, 0, '少儿口才表达班');

  // Needs at least four students on the roll of this lesson.
  const painter = art.students[3].student;
  // The stored review is kept for talk() below, which changes that very object.
  const review = tell(school, art, 'teacher_review', painter, ART_REVIEW, ['castle', 'star']);
  tell(school, art, 'student_works', painter, '彩色城堡', ['castle']);
  for (const content of ['妈妈想把每周六都换到A班。', '画册已经带回家。']) {
    tell(school, art, 'student_activity', painter, content);
  }
  talk(school, review);

  // The name must be on the roll of the Python lesson; otherwise find gives undefined, and reading
  // its student throws.
  const named = (name: string) =>
    python.students.find(({ student }) => student.name === name)!.student;
  for (const [name, content, ...pictures] of PYTHON_REVIEWS) {
    tell(school, python, 'teacher_review', named(name), content, pictures);
  }
  for (const [name, content, ...pictures] of PYTHON_WORKS) {
    tell(school, python, 'student_works', named(name), content, pictures);
  }

  const allergic = speech.students.find(({ student }) => student.name === '冯依诺')!.student;
  for (const content of ['点心已换成水果。', '周三请假半天。', '想参加主持人比赛。']) {
    tell(school, speech, 'student_activity', allergic, content);
  }

  const org_id = art.org_id;
  // Sets the whole list of categories anew, whereas the transcript below is added to those already
  // there.
  school.scoreCategories = [
    { title: '期中测评', total_score: 100 },
    { title: '口算小测', total_score: 20 },
    { title: '课堂表现', total_score: 10 },
  ].map((one) => ({ ...one, id: nextId(school, 'scoreCategories'), org_id }));
  const painters = art.students.filter(({ tag }) => !tag);
  school.transcripts.push({
    id: nextId(school, 'transcripts'),
    org_id,
    lesson: art,
    title: '色彩小测',
    total_score: 100,
    scores: painters.slice(0, 11).map(({ student }, place) => ({ student, score: SCORES[place] })),
    org_only_visible: false,
    content: '',
    attachments: [],
    ...during(art),
  });
}

function tell(
  school: School,
  lesson: LessonRecord,
  type: MomentRecord['type'],
  student: StudentRecord,
  content: string,
  pictures: PictureName[] = [],
) {
  const attachments = pictures.map((name) => ({
    type: 'image' as const,
    url: settings.fileHost + pictureKey(name),
  }));
  // The order counts: time stands after the spread and so replaces the one that during() may
  // bring.
  const act = { ...during(lesson), time: soFar(lesson.end_time) };
  return addMoment(school, { type, lesson, student, content, attachments }, act);
}

/** A parent has seen it, and says something; the teacher answers. */
function talk(school: School, moment: MomentRecord) {
  const { org_id, student, by, time } = moment;
  // Drops the first character, so a name of three characters leaves the last two, and the parents
  // are called after those.
  const called = student.name.slice(1);
  const parent = `${called}妈妈`;
  moment.read = true;
  moment.praises = [
    { time, by },
    { time, parent: `${called}爸爸` },
  ];
  const say = (said: Partial<CommentRecord>) => {
    const place = { id: nextId(school, 'comments'), org_id, under: moment, time };
    // What is said is spread last, so it wins over the blank content and the empty attachments.
    const comment = { content: '', attachments: [], ...place, ...said };
    school.comments.push(comment);
    return comment;
  };
  // All three comments share the moment's time, so their order on the page comes from the order of
  // these calls. The first is held on to because the teacher's answer points to it.
  const to = say({ parent, reviewed: true, content: '回家真的又画了一张，说要送给外婆。' });
  say({ by, to, content: '周六带来给大家看看！' });
  say({ parent, attachments: keptAttachments([{ audio: RECORDING, duration: 3 }]) });
}
