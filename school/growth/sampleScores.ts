/*
 * Seeds a school with a run of drawing tests and two notes of talks for each of two students. The
 * class lesson found by `lessonOn` supplies both the students and, through `during`, the `by` that
 * goes on the transcripts and the moments alike.
 */
import { nextId } from '../common/lists';
import type { School, Staff, StudentRecord } from '../School';
import { timeOf } from '../sample/dates';
import { during } from '../sample/lessons';
import { lessonOn } from '../sample/stories';
import { addMoment } from './records';

/**
 * Oldest first: the first is dated 14 * 7 = 98 days back, the last 14.
 */
const SCORES = [62, 71, 68, 79, 75, 86, 92];

/**
 * `days` counts backwards and is negated for `timeOf`; the other fields are spread into the moment
 * as they stand.
 */
const TALKS = [
  { days: 41, contact_method: '到店', content: '带了画册来，一起挑了参展的画。' },
  {
    days: 17,
    contact_method: '电话',
    content: '说好月底再看看要不要升到提高班。',
    save_to_moment: true,
  },
];

/** How two painters have come along over the last months: their tests, and what was talked about. */
export function sampleScores(school: School) {
  const art = lessonOn(school, 0, '创意美术启蒙A班');
  const by = during(art).by;
  // The lesson needs at least four students, or destructuring the second one throws.
  for (const { student } of [art.students[0], art.students[3]]) {
    testOften(school, student, by);
    for (const { days, ...told } of TALKS) {
      addMoment(
        school,
        { type: 'student_activity', student, attachments: [], ...told },
        { time: timeOf(-days, '18:00'), by },
      );
    }
  }
}

function testOften(school: School, student: StudentRecord, by?: Staff) {
  const [category] = school.scoreCategories;
  for (const [place, score] of SCORES.entries()) {
    school.transcripts.push({
      id: nextId(school, 'transcripts'),
      org_id: student.org_id,
      title: `第${place + 1}次写生`,
      category,
      total_score: 100,
      scores: [{ student, score }],
      org_only_visible: false,
      content: '',
      attachments: [],
      time: timeOf(-14 * (SCORES.length - place), '18:00'),
      by,
    });
  }
}
