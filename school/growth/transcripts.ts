/*
 * Keeps transcripts, which are scores given either to students of a lesson together or to one
 * student alone. Both kinds of form end in `written`, which checks them and gives the fields to
 * store; `add` pushes these as a new record, and an edit assigns them onto the old one. Edits and
 * deletions first go through `ownTranscript`, which finds the record in the caller's org and
 * checks the right to change it. A record with a `lesson` is of the first kind, and the single
 * edit refuses it.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/growth/MomentsAndTranscriptsApi';
import type { Transcript } from '../../src/growth/scores/Transcript';
import { actOf } from '../books/act';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { isAllTheirs } from '../common/parts';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { Org, School } from '../School';
import { entryOf, lessonOf, rollOf } from '../timetable/lessons';
import type { TranscriptRecord } from './Growth';
import { mayChange } from './records';

type Scores = TranscriptRecord['scores'];

/** What a form sends, as the school keeps it. */
function written(school: School, org: Org, sent: Api.WrittenTranscript, scores: Scores) {
  const { title, total_score, org_only_visible, score_category_id, content = '' } = sent;
  if (!title) throw new Refusal('请输入成绩名称');
  if (!scores.length) throw new Refusal('学员成绩不可全部为空');
  // Both ends are allowed: of a total of 100, scores 0 and 100 pass and 101 is refused. A missing
  // score fails the comparison and is refused too.
  if (!scores.every(({ score }) => score >= 0 && score <= total_score)) {
    throw new Refusal('成绩不能超过总分');
  }
  // Without an id the result still has the key `category`, as undefined, so an edit that leaves it
  // out clears the earlier one.
  const category = score_category_id
    ? find(school, org, 'scoreCategories', score_category_id)
    : undefined;
  const attachments = keptAttachments(sent.attachments);
  return { title, total_score, scores, category, org_only_visible, content, attachments };
}

type Batch = Parameters<typeof Api.requestBatchCreateTranscripts>[0];
/**
 * Students are looked up through the lesson's own entries, not in the whole school. The `lesson`
 * is added beside what `written` returns and is what marks the record as a lesson's.
 */
function writtenInLesson(school: School, org: Org, { lesson_id, student_score, ...sent }: Batch) {
  const lesson = lessonOf(school, org, lesson_id);
  const scores = student_score.map(({ student, score }) => ({
    student: entryOf(lesson, student).student,
    score,
  }));
  return { lesson, ...written(school, org, sent, scores) };
}

type Single = Parameters<typeof Api.requestSingleCreateTranscripts>[0];
/**
 * Wraps the one score in a list, so that the checks in `written` hold for it as well.
 */
function writtenAlone(school: School, org: Org, { student_id, score, ...sent }: Single) {
  const student = find(school, org, 'students', student_id);
  return written(school, org, sent, [{ student, score }]);
}

/**
 * `told` may also carry a `lesson`, which its type doesn't name but the spread stores. The fields
 * of `actOf` come last and win over any of the same name.
 */
function add(school: School, { org, staff }: Caller, told: ReturnType<typeof written>) {
  const id = nextId(school, 'transcripts');
  school.transcripts.push({ id, org_id: org.id, ...told, ...actOf(staff) });
}

/** The scores of a lesson are one record: whoever looks after only some of its students leaves it alone. */
const mayChangeAll = (transcript: TranscriptRecord, caller: Caller) =>
  mayChange(transcript, caller) && isAllTheirs(caller.org, transcript);

/** One that the caller may change. */
function ownTranscript(school: School, caller: Caller, id: number) {
  // Returns the school's own record, not a copy: callers change it in place or remove it by
  // identity.
  const transcript = find(school, caller.org, 'transcripts', id);
  checkRight(mayChangeAll(transcript, caller));
  return transcript;
}

/** A transcript as its own page shows it. */
const transcriptRow = (school: School, one: TranscriptRecord): Transcript => ({
  id: one.id,
  title: one.title,
  class_name: one.lesson?.class.name,
  score_category: one.category,
  total_score: one.total_score,
  student_score: one.scores.map(({ student, score }) => ({ student: namedOf(student), score })),
  content: one.content,
  attachments: sizedAttachments(school, one.attachments),
  org_only_visible: one.org_only_visible,
  user: one.by && { name: one.by.name },
  create_time: one.time,
  lesson: one.lesson && { id: one.lesson.id },
});

export const transcriptRoutes: Routes = {
  'GET /transcripts': answer<typeof Api.getTranscripts>((school, { transcripts_id }, caller) => {
    const transcript = find(school, caller.org, 'transcripts', transcripts_id);
    // The menu asks the same question that `ownTranscript` enforces, so what it offers and what
    // the routes accept agree. Whoever may not change the transcript can still read it.
    return {
      transcripts: transcriptRow(school, transcript),
      menu: mayChangeAll(transcript, caller) ? ['edit', 'delete'] : [],
    };
  }),
  'POST /transcripts/delete.json': answer<typeof Api.requestDeleteTranscripts>(
    (school, { transcripts_id }, caller) => {
      // `ownTranscript` runs before `pull`, so nothing is removed when it throws. `pull` changes
      // the school's array in place.
      pull(school.transcripts, [ownTranscript(school, caller, transcripts_id)]);
    },
  ),
  'GET /transcripts/student_list': answer<typeof Api.getTranscriptsStudentList>(
    (school, { lesson_id, transcripts_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // For a new transcript there is no id, and the empty object falls back to an empty list:
      // nobody has a score yet.
      const { scores = [] } = transcripts_id
        ? find(school, org, 'transcripts', transcripts_id)
        : {};
      // Undefined means no score, and 0 is a score. The filter below therefore compares with
      // undefined: a student who didn't sign but scored 0 stays in the list, and editing doesn't
      // lose them.
      const scoreOf = (id: number) => scores.find(({ student }) => student.id === id)?.score;
      return {
        class_name: lesson.class.name,
        student_list: rollOf(lesson)
          .filter(({ signed, student }) => signed || scoreOf(student.id) !== undefined)
          .map(({ student: { id, name } }) => ({ id, name, score: scoreOf(id) })),
      };
    },
  ),
  'POST /transcripts/batch/create.json': answer<typeof Api.requestBatchCreateTranscripts>(
    (school, sent, caller) => add(school, caller, writtenInLesson(school, caller.org, sent)),
  ),
  'POST /transcripts/batch/edit.json': answer<typeof Api.requestBatchEditTranscripts>(
    (school, { transcript_id, ...sent }, caller) => {
      const transcript = ownTranscript(school, caller, transcript_id);
      // The form is checked in full before anything is assigned, so a refusal leaves the record
      // whole. `id`, `org_id`, and who wrote it and when aren't among the fields and stay.
      Object.assign(transcript, writtenInLesson(school, caller.org, sent));
    },
  ),
  'POST /transcripts/single/create.json': answer<typeof Api.requestSingleCreateTranscripts>(
    (school, sent, caller) => add(school, caller, writtenAlone(school, caller.org, sent)),
  ),
  'POST /transcripts/single/edit.json': answer<typeof Api.requestSingleEditTranscripts>(
    (school, { transcript_id, ...sent }, caller) => {
      const transcript = ownTranscript(school, caller, transcript_id);
      // `writtenAlone` returns a list with one score. Assigned to a lesson's record, it would
      // replace the scores of the whole lesson.
      if (transcript.lesson) throw new Refusal('此成绩单属于课节，请在课节中修改');
      Object.assign(transcript, writtenAlone(school, caller.org, sent));
    },
  ),
};
