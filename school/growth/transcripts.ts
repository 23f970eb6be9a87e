import { pull } from 'es-toolkit';
import type * as Api from '../../src/growth/MomentsAndTranscriptsApi';
import type { BatchTranscript } from '../../src/growth/MomentsAndTranscriptsApi';
import type { Transcript } from '../../src/growth/scores/Transcript';
import { actOf } from '../books/act';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, checkRight, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { Org, School } from '../School';
import { entryOf, lessonOf, rollOf } from '../timetable/lessons';
import type { TranscriptRecord } from './Growth';
import { mayChange } from './records';

/** What a form sends, as the school keeps it. */
function written(school: School, org: Org, sent: BatchTranscript) {
  const { title, total_score, org_only_visible, score_category_id, content = '' } = sent;
  const lesson = lessonOf(school, org, sent.lesson_id);
  if (!title) throw new Refusal('请输入成绩名称');
  const scores = sent.student_score.map(({ student, score }) => {
    if (!(score >= 0 && score <= total_score)) throw new Refusal('成绩不能超过总分');
    return { student: entryOf(lesson, student).student, score };
  });
  if (!scores.length) throw new Refusal('学员成绩不可全部为空');
  const category = score_category_id
    ? find(school, org, 'scoreCategories', score_category_id)
    : undefined;
  const attachments = keptAttachments(sent.attachments);
  return { lesson, title, total_score, scores, category, org_only_visible, content, attachments };
}

/** A transcript as its own page shows it. */
export const transcriptRow = (school: School, one: TranscriptRecord): Transcript => ({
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
    return {
      transcripts: transcriptRow(school, transcript),
      menu: mayChange(transcript, caller) ? ['edit', 'delete'] : [],
    };
  }),
  'POST /transcripts/delete.json': answer<typeof Api.requestDeleteTranscripts>(
    (school, { transcripts_id }, caller) => {
      const transcript = find(school, caller.org, 'transcripts', transcripts_id);
      checkRight(mayChange(transcript, caller));
      pull(school.transcripts, [transcript]);
    },
  ),
  'GET /transcripts/student_list': answer<typeof Api.getTranscriptsStudentList>(
    (school, { lesson_id, transcripts_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      const { scores = [] } = transcripts_id
        ? find(school, org, 'transcripts', transcripts_id)
        : {};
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
    (school, sent, { org, staff }) => {
      const id = nextId(school, 'transcripts');
      const transcript = { id, org_id: org.id, ...written(school, org, sent), ...actOf(staff) };
      school.transcripts.push(transcript);
    },
  ),
  'POST /transcripts/batch/edit.json': answer<typeof Api.requestBatchEditTranscripts>(
    (school, { transcript_id, ...sent }, caller) => {
      const transcript = find(school, caller.org, 'transcripts', transcript_id);
      checkRight(mayChange(transcript, caller));
      Object.assign(transcript, written(school, caller.org, sent));
    },
  ),
};
