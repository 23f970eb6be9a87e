import { placeOf } from '../lessons';
import type { CardRecord, LessonRecord, RollCallEntry, School, StudentRecord } from '../School';
import { dayOf, timeOf } from './dates';
import { excuse, lessonOn, makeUp, rename, suspectOf } from './stories';

interface Kind {
  student?: Partial<StudentRecord>;
  card?: Partial<CardRecord>;
  entry?: Partial<RollCallEntry>;
}

/** The lesson of 少儿口才表达班 has a student of every kind, and for every question. */
export function speechLesson(school: School, lesson: LessonRecord) {
  const members: Record<string, Kind> = {
    // On leave
    白可欣: {},
    // Nothing special: leave asks whether it costs a class hour
    秦浩然: { card: { remain_count: 20 } },
    // Leave is free, and asks all the same
    谢诗涵: { card: { remain_count: 20, free_leaves: 2 } },
    // The card is about to run out
    温晨曦: { card: { remain_count: 2, expire_date: dayOf(12) } },
    // The card has too little for one sign: it asks
    乔明轩: { card: { remain_count: 0.5 } },
    // The card is used up: leaves the roll call
    余梓萱: { card: { remain_count: 0 } },
    // The card is terminated
    罗嘉树: { card: { status: 'terminated' } },
    // Pauses: a sign fails
    韩思齐: { student: { pause: true } },
    // An important note, and follow-ups
    冯依诺: {
      entry: { sign_note: '对花生过敏，点心请留意', sign_note_emphasize: true, activity_count: 3 },
    },
    // A note
    董亦辰: { entry: { sign_note: '今天带新教材' } },
  };
  for (const [place, [name, kind]] of Object.entries(members).entries()) {
    const entry = Object.assign(lesson.students[place], kind.entry);
    Object.assign(rename(entry.student, name), kind.student);
    Object.assign(entry.card!, { remain_count: 20, expire_date: undefined }, kind.card);
  }
  excuse(school, lesson, lesson.students[0], '晚上要参加学校的演出');
  inviteGuests(school, lesson);
}

function inviteGuests(school: School, lesson: LessonRecord) {
  const others = lessonOn(school, 1, '小主持人班');
  const arrange_time = timeOf(-1, '18:00');
  const [maker, shifted, guest, closed] = others.students;
  // Makes up for last week
  const missed = lessonOn(school, -6, '小主持人班');
  Object.assign(placeOf(missed, maker.student)!, { signed: false, tag: '旷课' });
  makeUp(school, rename(maker.student, '邵初晴'), missed, lesson);
  // Comes here instead of tomorrow
  others.students.splice(1, 1);
  school.shifts.push({
    student: rename(shifted.student, '温俊熙'),
    from: others,
    to: lesson,
    arrange_time,
  });
  lesson.students.push({ student: shifted.student, card: shifted.card });
  // For this lesson only; the second one's card is terminated, the third is from another campus
  rename(guest.student, '白天佑');
  rename(closed.student, '秦令仪');
  Object.assign(closed.card!, { status: 'terminated' });
  const far = school.cards.find(({ org_id, card_type }) => {
    return org_id !== lesson.org_id && card_type.name === closed.card!.card_type.name;
  })!;
  rename(far.student, '余慕白');
  for (const { student, card } of [guest, closed, { student: far.student, card: far }]) {
    lesson.students.push({ student, card, have_temp_class: true, arrange_time });
  }
  // Tries the lesson
  const student = rename(suspectOf(school), '乔千寻');
  lesson.students.push({ student, have_trial_lesson: true, arrange_time });
}
