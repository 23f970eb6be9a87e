/*
 * Gives an org a past of homework set after group lessons. Lessons are drawn by chance, the
 * course's name picks the task, and `giveTask` stores an assignment at the lesson's end. Where it
 * is handed in online, homeworks follow for some of the students, mostly with a correction. One
 * source of chance, made from the org's id, serves the whole run.
 */
import { DAY } from '../../src/common/time/Day';
import { now } from '../common/clock';
import { nextId } from '../common/lists';
import type { LessonRecord, Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { during } from '../sample/lessons';
import { type Random, randomFrom } from '../sample/random';
import { lessonsBetween } from '../timetable/figures';
import { addAssignment } from './setting';

/** What there is to do at home, by course. */
const TASKS: Record<string, [title: string, content: string]> = {
  少儿编程: ['改一改今天的程序', '换一个图形或颜色，截一张图交上来。'],
  创意美术: ['把今天的画补完', '背景涂满，边角也不要留白。'],
  声乐: ['练唱今天的歌', '跟着伴奏唱两遍，录一段交上来。'],
  书法: ['练习今天的字', '每个字写五遍，拍照时把整张纸拍进去。'],
  口才: ['讲给家里人听', '把今天的故事讲一遍，录一段交上来。'],
  围棋: ['做六道死活题', '先想清楚再写答案，错题下节课讲。'],
};
const WORDS = ['完成了，请老师看看。', '练了两遍。', '', '这次比上次顺利。'];
const PRAISE = ['完成得很认真，继续保持！', '有进步，下次可以再慢一点。'];

/** Since when it is handed in by phone, in days from today. Before, students brought it along. */
const ONLINE = -62;

/** What groups were given to do after their lessons, which most have handed in. */
export function sampleWeekly(school: School, { id: org_id }: Org) {
  const random = randomFrom(org_id);
  for (const lesson of lessonsBetween(school, [0, timeOf(-5)], { org_id })) {
    // A lesson without a course, or with one that has no task here, is passed over.
    const task = TASKS[lesson.class.course?.name ?? ''];
    const online = lesson.start_time > timeOf(ONLINE);
    if (task && lesson.class.type === 'group' && random.chance(online ? 0.7 : 0.4)) {
      giveTask(school, lesson, task, online, random);
    }
  }
}

function giveTask(
  school: School,
  lesson: LessonRecord,
  [title, content]: [string, string],
  submit_online: boolean,
  { between, chance, pick }: Random,
) {
  const { by } = during(lesson);
  // Also goes in as `told`, so `announceDue` has nothing left to send for these lessons.
  const time = lesson.end_time;
  const assignment = addAssignment(school, {
    org_id: lesson.org_id,
    assignment_type: 'normal',
    title,
    content,
    attachments: [],
    submit_online,
    deadline: time + 6 * DAY,
    targets: [{ class: lesson.class, lesson, told: time }],
    time,
    by,
  });
  if (!submit_online) return;
  // Without a `start_date` the plan is the single day `[time]`, which `addAssignment` has already
  // stored, so there is one to find.
  const occurrence = school.occurrences.find((one) => one.assignment === assignment)!;
  for (const { student, signed } of lesson.students) {
    if (!chance(signed ? 0.8 : 0.3)) continue;
    const id = nextId(school, 'homeworks');
    // At most 60 hours after the lesson, well within the deadline of six days, and not later than
    // now.
    const handedIn = Math.min(time + between(3, 60) * 3600, now());
    const checked = { time: Math.min(handedIn + between(2, 30) * 3600, now()), by };
    school.homeworks.push({
      id,
      occurrence,
      student,
      time: handedIn,
      content: pick(WORDS),
      attachments: [],
      praises: [],
      correction: chance(0.85)
        ? { ...checked, id, content: pick(PRAISE), attachments: [] }
        : undefined,
    });
  }
}
