/*
 * Serves the page of a single moment, and the writing, changing and deleting of reviews and works.
 * Details come from momentRow, widened by a title, a menu and the address of a share picture.
 * Changes and deletions of a stored item go through ownMoment, which finds it and checks the
 * caller's right, while new items are placed by placeIn and stored by addMoment. One update route
 * serves both cases: an id of an item means a change, none means a new one.
 */
import { mapValues, pull } from 'es-toolkit';
import { MOMENT_NAMES, type MomentType } from '../../src/growth/MomentItem';
import type * as Api from '../../src/growth/TeacherReviewAndStudentWorksApi';
import { actOf } from '../books/act';
import { keptAttachments } from '../common/attachments';
import { isTheirs } from '../common/parts';
import { qrPicture } from '../common/qrPicture';
import {
  answer,
  type Caller,
  checkRight,
  Refusal,
  type Routes,
  type Sending,
} from '../common/routes';
import { lessonToSee } from '../common/see';
import { namedOf } from '../common/studentRow';
import type { School } from '../School';
import { lessonOf, placeIn, rollOf } from '../timetable/lessons';
import type { MomentRecord } from './Growth';
import { momentRow } from './moments';
import { addMoment, findMoment, isReviewed, mayChange, momentsAbout, momentsIn } from './records';

type Updating<Written> = Sending<Written, typeof Api.requestUpdateDetail>;
type Finding = Sending<Api.MomentPlace, typeof Api.getDetail>;
type Deleting = Sending<
  { review_id?: number; student_works_id?: number },
  typeof Api.requestDeleteItem
>;

/** What a form sends, as the school keeps it. */
function written({
  content = '',
  attachments,
  visual_range,
}: Api.WrittenReview | Api.WrittenWorks) {
  if (!content && !attachments?.length) throw new Refusal('点评内容不能为空');
  // visual_range is set even if the form left it out, so assigning the result to a stored item
  // clears the old value.
  return { content, attachments: keptAttachments(attachments), visual_range };
}

/** An item on its own page, with what the caller may do there. */
function detailOf(school: School, moment: MomentRecord, caller: Caller): Api.MomentDetail {
  const { id, type, student, lesson } = moment;
  const item = {
    ...momentRow(school, moment, caller),
    title: `${student.name}的${MOMENT_NAMES[type]}`,
    class_name: lesson?.class.name,
  };
  // The item stands under its own type as the key, such as teacher_review. The picture's address
  // leads to the qr_code_data route below, which reads type and id back from it.
  return {
    [type]: item,
    menu: mayChange(moment, caller) ? ['edit', 'delete', 'share'] : ['share'],
    mini_qrcode_uri: `/mini_student/qr_code_data?refer_id=${id}&refer_type=${type}`,
  };
}

/** One that the caller may change, also once its lesson is gone or the student is off the roll. */
function ownMoment(school: School, caller: Caller, type: MomentType, id?: number) {
  // An item that isn't there is refused as not found before the caller's right is looked at.
  const moment = findMoment(school, caller.org, type, id);
  checkRight(mayChange(moment, caller));
  return moment;
}

function remove(school: School, caller: Caller, type: MomentType, id?: number) {
  // pull takes the object out of the stored list itself. ownMoment runs before it, so a refusal
  // leaves the list as it was.
  pull(school.moments[type], [ownMoment(school, caller, type, id)]);
}

export const reviewRoutes: Routes = {
  'GET /teacher_reviews': answer<Finding>((school, { lesson_id = 0, student_id = 0 }, caller) => {
    // A review without a lesson has undefined here, which doesn't match the default of 0.
    const isMeant = ({ lesson, student }: MomentRecord) =>
      lesson?.id === lesson_id && student.id === student_id;
    // The student's own records are searched first, as that needs no lesson to be found. Only
    // without a match there is lessonToSee asked for the lesson, whose reviews are then searched.
    const review =
      momentsAbout(school, caller.org, student_id, ['teacher_review']).find(isMeant) ?? // its lesson may be gone
      momentsIn(school, 'teacher_review', lessonToSee(school, caller, lesson_id, student_id)).find(
        isMeant,
      );
    if (!review) throw new Refusal('点评不存在或已删除', 404);
    return detailOf(school, review, caller);
  }),
  'GET /student_works': answer<Finding>((school, { student_works_id }, caller) =>
    detailOf(school, findMoment(school, caller.org, 'student_works', student_works_id), caller),
  ),
  'GET /students/activity/detail': answer<Finding>((school, { student_activity_id }, caller) =>
    detailOf(
      school,
      findMoment(school, caller.org, 'student_activity', student_activity_id),
      caller,
    ),
  ),

  'POST /teacher_reviews/update.json': answer<Updating<Api.WrittenReview>>(
    (school, { lesson_id = 0, student_id, review_id, ...sent }, caller) => {
      // Runs for new and changed reviews alike and before any lookup, so an empty form is refused
      // at once.
      const review = written(sent as Api.WrittenReview);
      if (review_id) {
        // A change replaces content, attachments and visual_range. Lesson, student, author and
        // time stay, whatever ids were sent along.
        Object.assign(ownMoment(school, caller, 'teacher_review', review_id), review);
        return;
      }
      const { lesson, entry } = placeIn(school, caller.org, lesson_id, student_id);
      const { student } = entry;
      // Has to come before addMoment, to keep to one review for a student in a lesson. A change
      // has returned above, so it isn't stopped by the very review it edits.
      if (isReviewed(school, lesson, student)) {
        throw new Refusal(`${student.name}在此课节中已有点评，请返回查看`);
      }
      const added = { type: 'teacher_review' as const, lesson, student, ...review };
      addMoment(school, added, actOf(caller.staff));
    },
  ),
  'POST /student_works/update.json': answer<Updating<Api.WrittenWorks>>(
    (school, { lesson_id = 0, student_ids = [], student_works_id, ...sent }, caller) => {
      // Stricter than written(), which takes words alone: a work needs a file, also when it is
      // changed.
      if (!sent.attachments?.length) throw new Refusal('请选择视频或图片进行上传');
      if (student_works_id) {
        const work = ownMoment(school, caller, 'student_works', student_works_id);
        Object.assign(work, written(sent));
        return;
      }
      if (!student_ids.length) throw new Refusal('请选择归属学员');
      // All places are looked up before the first work is added, so if placeIn refuses one
      // student, none of the others gets a work.
      const places = student_ids.map((id) => placeIn(school, caller.org, lesson_id, id));
      for (const { lesson, entry } of places) {
        const { student } = entry;
        // Each student gets a record of their own, with its own id and praise, so a later change
        // or deletion concerns one student only.
        const work = { type: 'student_works' as const, lesson, student, ...written(sent) };
        addMoment(school, work, actOf(caller.staff));
      }
    },
  ),
  'POST /teacher_reviews/delete.json': answer<Deleting>((school, { review_id }, caller) =>
    remove(school, caller, 'teacher_review', review_id),
  ),
  'POST /student_works/delete.json': answer<Deleting>((school, { student_works_id }, caller) =>
    remove(school, caller, 'student_works', student_works_id),
  ),

  'GET /student_works/student_list/alpha': answer<typeof Api.requestStudentWorksStudentList>(
    (school, { lesson_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      const students = rollOf(lesson)
        .map(({ student }) => student)
        .filter((student) => isTheirs(org, { lesson, student }));
      // Groups by the first letter in upper case, so "chen" and "Cao" both stand under C. A
      // pinyin_name must have at least one character.
      const letters = Map.groupBy(students, ({ pinyin_name }) => pinyin_name[0].toUpperCase());
      // mapValues works on a plain object, so the Map is turned into one first.
      return { students: mapValues(Object.fromEntries(letters), (under) => under.map(namedOf)) };
    },
  ),

  /** Leads parents to what is shared with them. The address is the server's own: it names the item. */
  'GET /mini_student/qr_code_data': answer<typeof Api.getShareQRCode>(
    (_school, _, _caller, { url }) => {
      // Type and id are read from the request's address, which must be absolute for new URL. With
      // refer_type=student_works and refer_id=7 the picture's link ends in student_works/7.
      const query = new URL(url).searchParams;
      return qrPicture(`https://mini.example/${query.get('refer_type')}/${query.get('refer_id')}`);
    },
  ),
};
