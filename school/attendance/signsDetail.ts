/*
 * Answers the request for one student's sign in one lesson: the lesson itself, the sign and what
 * it cost, how the student came there, and what may be done about it. The route finds the lesson
 * and then the student's roll call entry, and the helpers work the rest out from that pair on each
 * request. A student who was shifted away leaves early through shiftedSign; for others, signOf,
 * arrangements and menuOf are merged into one answer. Two separate questions steer it: whether the
 * caller's campus may act on this lesson, and whether the caller holds the student.
 */
import { pickBy } from 'es-toolkit';
import type { getSignDetail } from '../../src/attendance/SignApi';
import type { SignDetail, SignLesson } from '../../src/attendance/SignDetail';
import { isForTime } from '../books/card';
import { countText, isClosed } from '../books/cards';
import { arranges, campusFrom } from '../common/family';
import { heldBy } from '../common/find';
import { isTheirs } from '../common/parts';
import { answer, type Caller, type Routes } from '../common/routes';
import { lessonToSee } from '../common/see';
import { namedOf } from '../common/studentRow';
import { followedLead, maySee } from '../crm/leads';
import { scanOf } from '../face/scanning';
import { activitiesOf } from '../growth/activities';
import { isReviewed } from '../growth/records';
import { classNameFrom, lessonRow } from '../lessons/lessonRows';
import { signIdOf, signLog } from '../org/logs';
import { memberRow } from '../org/staffChoices';
import type { CardRecord, LessonRecord, Org, RollCallEntry, School, ShiftRecord } from '../School';
import { entryOf, makeupOf, originsOf, placeOf, shiftOf } from '../timetable/lessons';
import { hasLeft, membershipsOf, type Presence, reasonOf } from '../timetable/roll';
import { costOf, isFixed, usedCount, whyFree } from '../timetable/signsBooks';

/**
 * Lesson rows of the answer are built here, so that a missed, a makeup and a shifted lesson carry
 * `org_name` just as the main one does.
 */
const rowOf = (school: School, lesson: LessonRecord, org: Org): SignLesson => ({
  ...lessonRow(school, lesson),
  org_name: campusFrom(school, org, lesson),
});

/**
 * Looks both ways: `makeup` is the lesson that makes up for this one, `origins` are the missed
 * ones that this one makes up for. With neither there is nothing to tell, and the field stays
 * undefined.
 */
function makeupStudent(school: School, lesson: LessonRecord, entry: RollCallEntry, org: Org) {
  const makeup = makeupOf(school, lesson, entry.student);
  const origins = originsOf(school, lesson, entry.student);
  if (!makeup && !origins.length) return;
  const there = makeup && placeOf(makeup.lesson, entry.student);
  // The count is that of the lesson that makes up. For a missed lesson it is the cost in the other
  // one; if this lesson makes up for something itself, its own cost counts, even when it has a
  // makeup in turn. Without a place in the makeup it falls back to this lesson too.
  return {
    makeup: makeup && { ...rowOf(school, makeup.lesson, org), signed: there?.signed },
    origins: origins.map(({ missed }) => rowOf(school, missed, org)),
    should_makeup_used_count:
      there && !origins.length
        ? costOf(school, makeup.lesson, there)
        : costOf(school, lesson, entry),
  };
}

/** How the student came into the lesson. */
function arrangements(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  caller: Caller,
): SignDetail {
  const { org } = caller;
  const { student, card, arrange_time } = entry;
  // Shared by the temporary and the appointment student. What an appointment brings along is
  // spread after it and wins.
  const guest = {
    arrange_time,
    student_card: card && { card_type: { name: card.card_type.name } },
  };
  // A guest is named by the first class that the student is in and hasn't left, other than the one
  // taught here. With no such class, `temp_class` is undefined.
  const home = membershipsOf(school, student).find(
    (one) => one.class !== lesson.class && !hasLeft(one),
  )?.class;
  // The id of the lead is given only to a caller who holds the student and may see the lead as
  // well.
  const lead = followedLead(school, student);
  // This is a shift into the lesson. One away from it was answered by the route before it came
  // here.
  const shift = school.shifts.find((one) => one.to === lesson && one.student === student);
  return {
    makeup_student: makeupStudent(school, lesson, entry, org),
    temp_student: entry.have_temp_class
      ? { ...guest, temp_class: home && { name: classNameFrom(school, org, home) } }
      : undefined,
    trial_student: entry.have_trial_lesson
      ? {
          arrange_time,
          followed_leads: lead && {
            id:
              heldBy(school, caller)(student) && maySee(school, caller)(lead) ? lead.id : undefined,
            last_followed_salesman: lead.salesman && { name: lead.salesman.name },
          },
        }
      : undefined,
    appointment_student: entry.appointment_student && { ...guest, ...entry.appointment_student },
    temp_shift_student: shift && {
      origin: rowOf(school, shift.from, org),
      arrange_time: shift.arrange_time,
    },
  };
}

/** How guests are taken out of a lesson again. */
const WAYS_OUT: Partial<Record<Presence, SignDetail['menu']>> = {
  temp: { cancel_temp_student: '移出此课节' },
  trial: { cancel_trial_student: '取消试听' },
  booking: { cancel_appointment_student: '取消约课' },
  makeup: { cancel_makeup_student: '移出此课节' },
  shift: { deleted_temp_shift_student: '移出此课节' },
};

/**
 * The keys are those of `isOffered` in menuOf, which decides by them. Their order here is the
 * order in the menu.
 */
const BUTTONS = {
  change_sign: '修改签到状态',
  other_sign: '其他签到方式',
  makeup: '补课',
  temp_shift: '临时调课',
  remove_student: '移除学员',
};

function menuOf(school: School, lesson: LessonRecord, entry: RollCallEntry): SignDetail['menu'] {
  const { student, card, signed, tag } = entry;
  const reason = reasonOf(school, lesson, entry);
  const makeup = makeupOf(school, lesson, student);
  // Once a makeup is arranged the usual buttons are gone. It can be called off until the student
  // is signed in there; after that only the way out of this lesson is left, if there is one.
  if (makeup) {
    const isOpen = !placeOf(makeup.lesson, student)?.signed;
    return { ...(isOpen && { cancel_makeup_arrange: '取消补课安排' }), ...WAYS_OUT[reason] };
  }
  // No card counts as open, and further down as paid by lesson: only a closed card, or one for
  // time, stands in the way.
  const isOpen = !signed && !(card && isClosed(card));
  const isOwn = isOpen && reason === 'member' && !lesson.bookable;
  const isPaidByLesson = !card || !isForTime(card);
  // The tag decides between two buttons that exclude each other: with one a member may get a
  // makeup, without one a temporary shift. A suspended lesson lets a status be changed only if
  // there is one. So an unsigned, untagged member with an open card, in a lesson that is neither
  // suspended nor bookable, gets everything but `makeup`.
  const isOffered = {
    change_sign: !lesson.suspended || !!signed || !!tag,
    other_sign: isOpen && !lesson.suspended,
    makeup: isOwn && !!tag && isPaidByLesson,
    temp_shift: isOwn && !tag,
    remove_student: isOwn,
  };
  // A member has no entry in WAYS_OUT, and spreading undefined adds nothing.
  return { ...pickBy(BUTTONS, (_, key) => isOffered[key]), ...WAYS_OUT[reason] };
}

/** What a lesson has cost, and the one that makes up for it. */
function usedText(card: CardRecord | undefined, own: number, makeup = 0) {
  if (!card) return '';
  // Zeros drop out before the join, so a lesson that took nothing gives an empty text and no stray
  // comma. With 1 for the lesson and 2 for its makeup, both parts appear, the second behind 补课扣.
  const parts = [own && countText(card, own), makeup && `补课扣${countText(card, makeup)}`];
  return parts.filter(Boolean).join('，');
}

/** What became of a lesson for a student, and what it took off the card. */
function signOf(school: School, lesson: LessonRecord, entry: RollCallEntry): SignDetail['sign'] {
  const { student, card, opsign_user } = entry;
  const used_count = usedCount(lesson, entry);
  const makeup = makeupOf(school, lesson, student);
  // Undefined without a makeup, which is not the same as a makeup that took 0. Hence the `?? 0` in
  // the sum below and the default in usedText.
  const makeup_used_count = makeup && usedCount(makeup.lesson, placeOf(makeup.lesson, student));
  // `have_card` asks for more than a card: something must have been taken off, here or in the
  // makeup. A lesson missed at 0 whose makeup took 1 gives true, one at 0 without a makeup gives
  // false.
  return {
    id: signIdOf(lesson, student),
    signed: entry.signed,
    tag: entry.tag,
    temp_class: entry.have_temp_class ? {} : undefined,
    card_terminated: isFixed(entry),
    use_type: card?.card_type.category,
    used_count,
    makeup_used_count,
    have_card: !!card && used_count + (makeup_used_count ?? 0) > 0,
    new_used_count_desc: usedText(card, used_count, makeup_used_count),
    note: entry.sign_note,
    photo_image_uri: entry.photo_image_uri,
    handwrite_image_uri: entry.handwrite_image_uri,
    opsign_user: opsign_user && memberRow(opsign_user),
  };
}

/** The sign of a student who is in another lesson for once. */
function shiftedSign(school: School, { org }: Caller, shift: ShiftRecord): SignDetail {
  // `place` is the entry that the shift keeps for the lesson left behind. The note route writes to
  // the same one, so the note is read from there and not from the lesson shifted to.
  const { student, from, place, to, arrange_time } = shift;
  const to_temp_shift = rowOf(school, to, org);
  // Only the campus that the student was shifted from may call it off here, and only before the
  // student is signed in over there.
  const canReturn = from.org_id === org.id && !placeOf(to, student)?.signed;
  return {
    lesson: rowOf(school, from, org),
    sign: { temp_shift: { to_temp_shift }, note: place.sign_note },
    temp_shift_student: { to_temp_shift, arrange_time, menu: canReturn ? ['deleted'] : [] },
  };
}

export const signDetailRoutes: Routes = {
  'GET /sign/v2': answer<typeof getSignDetail>((school, { lesson_id, student_id }, caller) => {
    const { org } = caller;
    const lesson = lessonToSee(school, caller, lesson_id, student_id);
    const shift = shiftOf(school, lesson, student_id);
    // While a shift lasts, the entry is found on the shift, so that is asked first.
    const entry = shift?.place ?? entryOf(lesson, student_id);
    const { student, card } = entry;
    const isOwn = heldBy(school, caller)(student);
    // Both answers start from this. The long one sets `view_student_detail` again further down, to
    // keep it from a caller who looks at a trial student.
    const common = {
      the_class: { name: lesson.class.name },
      student: namedOf(student),
      view_student_mobiles: isOwn,
      view_student_detail: isOwn,
    };
    if (shift) return { ...common, ...shiftedSign(school, caller, shift) };

    const isHere = lesson.org_id === org.id && isTheirs(org, { lesson, student }); // or else it is only looked at
    const isTrial = !!entry.have_trial_lesson;
    const scan = scanOf(school, lesson, entry);
    // Whether lessons are counted off a card by this campus. It includes that there is a card,
    // which lets `isClosed(card)` below do without a check of its own.
    const isCounted = isHere && !!card && !isForTime(card);
    // The order of the spreads matters: `have_card: false` has to come after signOf to win over
    // it, for a caller who neither acts on the lesson nor holds the student.
    return {
      ...common,
      read_only: !isHere,
      lesson: { ...rowOf(school, lesson, org), sign_use_count: costOf(school, lesson, entry) },
      org_name: campusFrom(school, org, student),
      latest_log: signLog(school, lesson, student)[0]?.log,
      sign: { ...signOf(school, lesson, entry), ...(!isHere && !isOwn && { have_card: false }) },
      face_scan_record:
        scan && isHere && heldBy(school, org)(scan)
          ? { id: scan.id, photo_image: scan.photo }
          : undefined,
      ...arrangements(school, lesson, entry, caller),
      menu: isHere ? menuOf(school, lesson, entry) : {},
      view_config: {
        show_custom_sign: isCounted && !lesson.suspended,
        can_change_sign_use_count_when_not_sign:
          isCounted && !isClosed(card) && !whyFree(school, lesson, entry),
      },
      view_student_detail: !isTrial && isOwn,
      view_lesson_detail: true,
      show_student_order_create: isHere && isTrial && isOwn && arranges(caller.staff),
      interactive_menu: !isHere
        ? []
        : isReviewed(school, lesson, student)
          ? ['add_student_works']
          : ['add_teacher_review', 'add_student_works'],
      student_activities: activitiesOf(school, { lesson, student }, caller),
      can_add_student_activity: isHere,
    };
  }),
};
