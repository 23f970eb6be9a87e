/*
 * Maps the growth screens' names to page entries, each with a title, a loader and for some a third
 * argument. Screens in this folder pass these names to jumpPage, so a renamed key has to be
 * renamed at its callers, too. Each loader wraps a dynamic import, so reading the table loads no
 * screen.
 */
import { page } from '../app/page';

/**
 * An empty title suits screens that set their own: student_transcript_list passes Page one made
 * from the student's name. For the curve, the third argument names score_category, the one prop
 * its component requires.
 */
export const growthPages = {
  student_activity_list: page('跟进记录', () => import('./records/StudentActivityList')),
  student_grow_record: page('成长档案', () => import('./records/StudentGrowRecord')),
  student_transcript_list: page('', () => import('./scores/StudentTranscriptList')),
  student_transcript_curve: page(
    '',
    () => import('./scores/StudentTranscriptCurve'),
    'score_category',
  ),
  student_score_upload: page('成绩上传', () => import('./scores/StudentScoreUpload')),
  add_edit_follow_record: page('', () => import('./follow_record/AddEditFollowRecord')),
  sel_contact_method: page('选择沟通方式', () => import('./follow_record/SelContactMethod')),
  moments: page('师生圈', () => import('./feed/Moments')),
  transcripts_detail: page('成绩单', () => import('./scores/TranscriptsDetail')),
  student_transcript_detail: page('成绩详情', () => import('./scores/StudentTranscriptDetail')),
  teacher_review_and_student_works_detail: page(
    '',
    () => import('./moment/TeacherReviewAndStudentWorksDetail'),
    'type',
  ),
  add_edit_teacher_review_and_student_works: page(
    '',
    () => import('./editor/AddEditTeacherReviewAndStudentWorks'),
  ),
  history_teacher_review_list: page(
    '之前点评内容',
    () => import('./editor/HistoryTeacherReviewList'),
  ),
  select_owner_student_list: page('选择归属学员', () => import('./editor/SelectOwnerStudentList')),
  score_category: page('成绩考核设置', () => import('./scores/ScoreCategoryList')),
  add_edit_score_category: page('', () => import('./scores/AddEditScoreCategory')),
};
