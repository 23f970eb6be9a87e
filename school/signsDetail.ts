/*
 * Answers what is shown of one student's sign in one lesson. The route first checks whether the
 * student was shifted out of the lesson and has no place in it any more; if so, the answer is
 * short and points to the lesson they went to. Otherwise it is built from their entry in the roll
 * call, and arrangements adds by which way they got there. Lessons go out as rows from lessonRow,
 * never as the records themselves.
 */
import type { getSignDetail } from '../src/attendance/SignApi';
import type { SignDetail, SignLesson } from '../src/attendance/SignDetail';
import { countText, isClosed } from './cards';
import { entryOf, lessonOf, lessonRow, makeupOf, namedOf, originsOf, placeOf } from './lessons';
import { signIdOf, signLog } from './logs';
import { answer, type Routes } from './routes';
import type { LessonRecord, RollCallEntry, School } from './School';
import { costOf, usedCount } from './signsBooks';

const rowOf = (school: School, lesson: LessonRecord): SignLesson => lessonRow(school, lesson);

/**
 * Looks both ways: to the lesson that makes up for this one, and to the missed lessons that this
 * one makes up for. With neither, the whole field stays undefined.
 */
function makeupStudent(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  const makeup = makeupOf(school, lesson, entry.student);
  const origins = originsOf(school, lesson, entry.student);
  if (!makeup && !origins.length) return;
  // Read from the student's place in the makeup lesson, not in this one; without a place there it
  // is undefined rather than false.
  const signed = makeup && placeOf(makeup.lesson, entry.student)?.signed;
  return {
    makeup: makeup && { ...rowOf(school, makeup.lesson), signed },
    origins: origins.map(({ missed }) => rowOf(school, missed)),
    should_makeup_used_count: costOf(school, lesson, entry),
  };
}

/** How the student came into the lesson. */
function arrangements(school: School, lesson: LessonRecord, entry: RollCallEntry): SignDetail {
  const { student, card, arrange_time } = entry;
  // Shared by temporary and appointment students. A trial student gets the time alone, without a
  // card.
  const guest = {
    arrange_time,
    student_card: card && { card_type: { name: card.card_type.name } },
  };
  // Compared by identity, so lesson and student have to be the school's own records; a copy would
  // find no shift.
  const shift = school.shifts.find((one) => one.to === lesson && one.student === student);
  return {
    makeup_student: makeupStudent(school, lesson, entry),
    temp_student: entry.have_temp_class ? guest : undefined,
    trial_student: entry.have_trial_lesson ? { arrange_time } : undefined,
    appointment_student: entry.appointment_student && guest,
    temp_shift_student: shift && {
      origin: rowOf(school, shift.from),
      arrange_time: shift.arrange_time,
    },
  };
}

export const signDetailRoutes: Routes = {
  'GET /sign/v2': answer<typeof getSignDetail>((school, { lesson_id, student_id }, { org }) => {
    const lesson = lessonOf(school, org, lesson_id);
    const of = { lesson: rowOf(school, lesson), the_class: { name: lesson.class.name } };

    // Matched by the id that was sent, because the entry hasn't been looked up yet and a student
    // who was shifted away may have none here.
    const shift = school.shifts.find(
      ({ from, student }) => from === lesson && student.id === student_id,
    );
    // The shift alone doesn't decide: whoever has a place in this lesson all the same gets the
    // full answer below.
    if (shift && !placeOf(lesson, shift.student)) {
      const { student, to, arrange_time } = shift;
      const to_temp_shift = rowOf(school, to);
      return {
        ...of,
        student: namedOf(student),
        sign: { temp_shift: { to_temp_shift } },
        temp_shift_student: { to_temp_shift, arrange_time },
      };
    }

    const entry = entryOf(lesson, student_id);
    const { student, card, sign_note, have_temp_class, ...sign } = entry;
    // Worked out by usedCount and not read off the entry. At 0, have_card is false even for a
    // student with a card, and the description is empty.
    const used_count = usedCount(lesson, entry);
    // org_name is filled only for a student whose own org isn't the caller's.
    return {
      ...of,
      student: namedOf(student),
      org_name: school.orgs.find(({ id }) => id === student.org_id && id !== org.id)?.name,
      latest_log: signLog(school, lesson, student)[0]?.log,
      sign: {
        id: signIdOf(lesson, student),
        signed: sign.signed,
        tag: sign.tag,
        temp_class: have_temp_class ? {} : undefined,
        card_terminated: card && isClosed(card),
        use_type: card?.card_type.category,
        used_count,
        have_card: !!card && used_count > 0,
        new_used_count_desc: card && used_count ? countText(card, used_count) : '',
        note: sign_note,
        photo_image_uri: sign.photo_image_uri,
        handwrite_image_uri: sign.handwrite_image_uri,
        opsign_user: sign.opsign_user,
      },
      ...arrangements(school, lesson, entry),
      menu: { change_sign: '修改签到状态' },
    };
  }),
};
