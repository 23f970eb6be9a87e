/*
 * Puts right what was recorded about a sign: its note, the count that it or its makeup took, and
 * the person credited for it. Both count routes end in changeCount, the one for makeups after it
 * has gone from the missed lesson to the one that makes up for it. The note and the credit are
 * written straight to the entry, once the lesson and the student have been checked.
 */
import type * as Api from '../../src/attendance/SignApi';
import { actOf } from '../books/act';
import { colleagueIn } from '../common/family';
import { checkTheirs, wholeOf } from '../common/find';
import { answer, Refusal, type Routes } from '../common/routes';
import { idsOfSign } from '../org/logs';
import type { LessonRecord, RollCallEntry, School, Staff } from '../School';
import { entryOf, lessonOf, makeupOf, placeIn, shiftOf } from '../timetable/lessons';
import { settle } from '../timetable/settle';
import { recount, usedCount, whyFree } from '../timetable/signsBooks';
import { countTyped, placeToChange } from './signs';

/** Whoever the sign counted for before gets the difference. */
function changeCount(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  typed: string,
  staff: Staff,
) {
  const count = countTyped(typed);
  // Only a rise for somebody who isn't signed in needs a reason to be charged. Going from 1 to 0
  // passes, as does a signed entry; going from 0 to 1 is refused if whyFree has something to say.
  const reason =
    !entry.signed && count > usedCount(lesson, entry) && whyFree(school, lesson, entry);
  if (reason) throw new Refusal(`${reason}，无法扣课`);
  // The recount goes in the name of whoever had the credit, then the first teacher, and only then
  // the person who corrects it.
  const credited = entry.opsign_user ?? lesson.teachers[0] ?? staff;
  recount(lesson, entry, count, actOf(credited));
  // Comes after the recount, so that the class is settled with the new count.
  settle(school, lesson.class);
}

export const signFixingRoutes: Routes = {
  'POST /sign/note': answer<typeof Api.requestSignNote>(
    (school, { lesson_id, student_id, note, emphasize }, { org }) => {
      const lesson = lessonOf(school, wholeOf(org), lesson_id);
      // A shifted student's entry is on the shift, where the detail page reads the note as well.
      const entry = shiftOf(school, lesson, student_id)?.place ?? entryOf(lesson, student_id);
      checkTheirs(org, { lesson, student: entry.student });
      entry.sign_note = note;
      // An empty note can't be emphasized, whatever was sent.
      entry.sign_note_emphasize = !!note && emphasize === 1;
    },
  ),
  'POST /sign/use_lesson': answer<typeof Api.fixSignUseLessonCount>(
    (school, { used_count, ...place }, { org, staff }) => {
      const { lesson, entry } = placeToChange(school, org, place);
      changeCount(school, lesson, entry, used_count, staff);
    },
  ),
  'POST /signs/makeup_use_count': answer<typeof Api.fixSignMakeupUseLessonCount>(
    (school, { lesson_id, student_id, used_count }, { org, staff }) => {
      const { lesson: missed, entry: gone } = placeIn(school, org, lesson_id, Number(student_id));
      const makeup = makeupOf(school, missed, gone.student);
      if (!makeup) throw new Refusal('此课节没有安排补课');
      // The request names the missed lesson, but the count to change is in the makeup, so
      // placeToChange has to be asked about that one.
      const place = { lesson_id: makeup.lesson.id, student_id: makeup.student.id };
      const { lesson, entry } = placeToChange(school, org, place);
      changeCount(school, lesson, entry, used_count, staff);
    },
  ),
  'POST /sign/change_opsign_user.json': answer<typeof Api.signChangeOpSignUser>(
    (school, { sign_id, opsign_user_id }, { org, staff }) => {
      // The counterpart of signIdOf, whose result the detail page sends as the id of the sign.
      const [lesson_id, student_id] = idsOfSign(sign_id);
      const { lesson, entry } = placeIn(school, org, lesson_id, student_id);
      const member = colleagueIn(school, org, opsign_user_id);
      // Leaves before the log, so that choosing the same person again is not recorded as a change.
      if (member === entry.opsign_user) return;
      // Has to come before the assignment, since `before` reads the name that is about to be
      // replaced.
      school.changes.push({
        ...actOf(staff),
        class: lesson.class,
        lesson,
        student: entry.student,
        what: '课消业绩归属',
        before: entry.opsign_user?.name ?? '无',
        after: member.name,
      });
      entry.opsign_user = member;
    },
  ),
};
