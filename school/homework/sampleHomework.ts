/*
 * Fills a school with sample homework: a story to tell, daily tasks, a drawing with a deadline and
 * practice, partly done by the students. Each assignment is created through addAssignment first,
 * and its occurrences are then given hand-ins or practices. These are pushed straight into the
 * school's lists, so unlike a real hand-in they earn no reward. Times are reckoned from the
 * present, which keeps the samples recent.
 */
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import { scoringText } from '../../src/homework/HomeworkScoreRule';
import { settings } from '../../src/settings';
import { keptAttachments } from '../common/attachments';
import { now } from '../common/clock';
import { leadIn } from '../common/family';
import { nextId } from '../common/lists';
import { topicNamed } from '../resources/courseResources';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { type PictureName, pictureKey, RECORDING } from '../sample/files';
import { lessonOn } from '../sample/stories';
import { occurrencesOf, receiversOf } from './assignments';
import type { AssignmentRecord, OccurrenceRecord } from './Homework';
import { addAssignment } from './setting';

const HOUR = 3600;
const pictures = (...names: PictureName[]) =>
  names.map(
    (name): AttachmentItem => ({ type: 'image', url: settings.fileHost + pictureKey(name) }),
  );

const WORDS = [
  '今天画了两遍，第二遍更喜欢。',
  '',
  '妈妈帮我拍的照片。',
  '月亮留白了，星星是最后涂的。',
];
const WORKS: PictureName[] = ['castle', 'star', 'bottle', 'bottles', 'mug'];

/**
 * Words and pictures rotate separately, 4 against 5, so a pair repeats only after 20 students.
 * Place 5 gets the empty text at index 1 and the castle at index 0.
 */
const painted = (place: number) => ({
  content: WORDS[place % WORDS.length],
  attachments: pictures(WORKS[place % WORKS.length]),
});
const TALES = ['讲的是《小马过河》。', '弟弟听完就睡着了。', ''];
const told = (place: number) => ({
  content: TALES[place % TALES.length],
  attachments: keptAttachments([{ audio: RECORDING, duration: 3 }]),
});

/** So many of the students hand something in, one after the other. */
function handIn(school: School, occurrence: OccurrenceRecord, count: number, work = painted) {
  // Whichever is later, so that no work is dated before its assignment was set.
  const from = Math.max(occurrence.planned_time, occurrence.assignment.time);
  for (const [place, student] of receiversOf(school, occurrence).slice(0, count).entries()) {
    // Hand-ins follow each other by ten minutes: the first after 600 seconds, the third after
    // 1800. None lies in the future, as the current time is the limit.
    school.homeworks.push({
      id: nextId(school, 'homeworks'),
      occurrence,
      student,
      time: Math.min(from + (place + 1) * 600, now()),
      ...work(place),
      praises: [],
    });
  }
}

/** So many of the students practise all there is to do on a day, and the next one a part of it. */
function practise(school: School, occurrence: OccurrenceRecord, count: number) {
  // Only for occurrences with a group of tasks; any other would fail here.
  const { tasks } = occurrence.group!;
  // One student more than asked for: with a count of 3, places 0 to 2 do every task and place 3
  // only the first. If there are no more students than the count, nobody is left half done.
  for (const [place, student] of receiversOf(school, occurrence)
    .slice(0, count + 1)
    .entries()) {
    for (const task of place < count ? tasks : tasks.slice(0, 1)) {
      // Varies by place: durations of 95, 115, 135 and 155 seconds, and attempts of 1, 2, 3 and 1
      // again, which makes the star ratings differ.
      const done = { time: now(), duration: 95 + place * 20, attempts: 1 + (place % 3) };
      school.practices.push({ occurrence, student, task, ...done });
    }
  }
}

/** Homework of the art class: one marked by stars, tasks for seven days, and practice. */
export function sampleHomework(school: School, org: Org) {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  const stars = { score_type: 'star', full_score: 5 } as const;
  // Set before the assignments, because the castle homework below takes its scoring from the
  // class.
  lesson.class.scoring = { ...stars, desc: scoringText(stars) };

  // Three hours back leaves room for hand-ins at ten-minute steps: six of them, counted from here,
  // take one hour.
  const today = Math.max(now() - 3 * HOUR, timeOf(0)); // also at night
  // What is given overrides the defaults, but time and targets come last, because every target
  // must also carry the time at which it was told. Without targets it goes to the art lesson and
  // its class. A topic adds the plan of that course resource.
  const add = (given: Partial<AssignmentRecord>, topic?: string) => {
    const { time = today, targets = [{ class: lesson.class, lesson }] } = given;
    return addAssignment(
      school,
      {
        org_id: lesson.org_id,
        assignment_type: 'normal',
        title: '',
        content: '',
        attachments: [],
        submit_online: true,
        by: lesson.teachers[0],
        ...given,
        time,
        targets: targets.map((one) => ({ ...one, told: time })),
      },
      topic ? topicNamed(topic)?.plan : undefined,
    );
  };

  // This one goes to another class, so it names its own target and author instead of the art
  // lesson's.
  const speech = lessonOn(school, 0, '少儿口才表达班').class;
  const story = add({
    title: '讲一个睡前故事',
    content: '讲给爸爸妈妈听，录下来。声音要有高有低。',
    targets: [{ class: speech }],
    time: timeOf(-2, '19:40'),
    by: leadIn(school, org),
  });
  handIn(school, occurrencesOf(school, story)[0], 7, told);

  const moving = add({
    assignment_type: 'daka',
    title: '每天画一样会动的东西',
    content: '用十分钟画下来。不用橡皮，画错了就接着画。',
    targets: [{ class: lesson.class }],
    time: timeOf(-4, '18:00'),
    start_date: timeOf(-4),
    end_date: timeOf(2),
    byweekday: [0, 1, 2, 3, 4, 5, 6],
  });
  // Fewer take part from day to day: 9, 7, 5 and then 3 students.
  for (const [place, day] of occurrencesOf(school, moving).slice(0, 4).entries()) {
    handIn(school, day, 9 - 2 * place);
  }

  // The 59 seconds added to the deadline include the whole last minute of that day.
  const castle = add({
    title: '给城堡画一片夜空',
    content: '把今天的城堡带回家，用冷色画出夜空。月亮和星星先留白，最后再涂。',
    attachments: pictures('castle'),
    deadline: timeOf(6, '23:59') + 59,
    scoring: lesson.class.scoring,
  });
  handIn(school, occurrencesOf(school, castle)[0], 6);

  const sketches = add({
    assignment_type: 'daka',
    title: '七日写生打卡',
    content: '每天找一样东西写生。',
    start_date: timeOf(0),
    end_date: timeOf(6),
    byweekday: [0, 1, 2, 3, 4, 5, 6],
  });
  handIn(school, occurrencesOf(school, sketches)[0], 2);

  // The topic's plan has to bring the tasks, as practise below needs a group on the first
  // occurrence.
  const colours = add(
    { assignment_type: 'practice', title: '认识三原色', start_date: timeOf(0) },
    '认识三原色',
  );
  practise(school, occurrencesOf(school, colours)[0], 3);
  // Starts later than the others and gets no practices, so it shows a plan nobody has worked on.
  add(
    {
      assignment_type: 'practice',
      title: '色彩练习计划',
      start_date: timeOf(1),
      byweekday: [0, 2, 4],
    },
    '色彩练习计划',
  );
}
