import { purchasesOf } from '../books/card';
import type { LessonRecord, RollCallEntry, School } from '../School';
import { invite, shift } from '../timetable/guests';
import { placeOf } from '../timetable/lessons';
import { pause } from '../timetable/pauses';
import { mark } from '../timetable/signsBooks';
import { leave } from './cards';
import { dayOf, timeOf } from './dates';
import { during } from './lessons';
import { closeBefore, excuse, lessonOn, makeUp, rename, suspectOf } from './stories';

interface Kind {
  card?: { left?: number; expire_date?: string; free_leaves?: number; terminated?: boolean };
  entry?: Partial<RollCallEntry>;
}

/** The lesson of 少儿口才表达班 has a student of every kind, and for every question. */
export function speechLesson(school: School, lesson: LessonRecord) {
  const members: Record<string, Kind> = {
    // On leave
    白可欣: {},
    // Nothing special: leave asks whether it costs a class hour
    秦浩然: {},
    // Leave is free, and asks all the same
    谢诗涵: { card: { free_leaves: 2 } },
    // The card is about to run out
    温晨曦: { card: { left: 2, expire_date: dayOf(12) } },
    // The card has too little for one sign: it asks
    乔明轩: { card: { left: 0.5 } },
    // The card is used up: leaves the roll call
    余梓萱: { card: { left: 0 } },
    // The card is terminated
    罗嘉树: { card: { terminated: true } },
    // Pauses, and was put on the roll call all the same: a sign fails
    韩思齐: {},
    // An important note, and follow-ups
    冯依诺: { entry: { sign_note: '对花生过敏，点心请留意', sign_note_emphasize: true } },
    // A note
    董亦辰: { entry: { sign_note: '今天带新教材' } },
  };
  for (const [place, [name, kind]] of Object.entries(members).entries()) {
    const entry = Object.assign(lesson.students[place], kind.entry);
    rename(entry.student, name);
    const card = entry.card!;
    const { left = 20, expire_date, free_leaves, terminated } = kind.card ?? {};
    leave(school, card, left, expire_date);
    purchasesOf(card)[0].free_leaves = free_leaves;
    if (terminated) closeBefore(school, lesson, card);
  }
  excuse(school, lesson, lesson.students[0], '晚上要参加学校的演出');
  const paused = lesson.students.find(({ student }) => student.name === '韩思齐')!;
  const act = { ...during(lesson), time: timeOf(-1, '17:30'), note: '骨折休养' };
  pause(school, paused.student, act);
  const { student, card } = paused;
  invite(lesson, [{ student, card }], timeOf(-1, '18:00'));
  inviteGuests(school, lesson);
}

function inviteGuests(school: School, lesson: LessonRecord) {
  const others = lessonOn(school, 1, '小主持人班');
  const arrange_time = timeOf(-1, '18:00');
  const [maker, shifted, guest, closed] = others.students;
  // Makes up for last week
  const missed = lessonOn(school, -6, '小主持人班');
  mark(school, missed, placeOf(missed, maker.student)!, '旷课', 0, during(missed));
  makeUp(school, rename(maker.student, '邵初晴'), missed, lesson);
  // Comes here instead of tomorrow
  const student = rename(shifted.student, '温俊熙');
  shift(school, lesson, [{ student, from: others }], arrange_time);
  // For this lesson only; the second one's card is terminated, the third is from another campus
  rename(guest.student, '白天佑');
  rename(closed.student, '秦令仪');
  closeBefore(school, lesson, closed.card!);
  const far = school.cards.find(({ org_id, card_type }) => {
    return org_id !== lesson.org_id && card_type.name === closed.card!.card_type.name;
  })!;
  rename(far.student, '余慕白');
  const visitors = [guest, closed, { student: far.student, card: far }].map(
    ({ student, card }) => ({ student, card, have_temp_class: true }),
  );
  // Tries the lesson
  const suspect = { student: rename(suspectOf(school), '乔千寻'), have_trial_lesson: true };
  invite(lesson, [...visitors, suspect], arrange_time);
}
