/*
 * Measures how much parents and staff deal with each other in a span of time, as totals with an
 * optional daily series and as a ranked list of parents. Comments and likes are brought into one
 * shape first, so the same counting and charting serves both. The list merges the two, adds those
 * who have only read, and is sorted before a page is cut from it.
 */
import { orderBy } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/reviews';
import { byDay } from '../books/periods';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { Org, School, StudentRecord } from '../School';
import { countReviews } from './reviews';
import { isIn, type Span, spanOf, within } from './scope';

/** What a parent has said or liked. */
interface Said {
  time: number;
  parent: string;
  student?: StudentRecord;
}

const momentsIn = (school: School, org: Org) =>
  Object.values(school.moments).flat().filter(within(school, org));

/** What parents have answered to the staff. */
const repliesIn = (school: School, org: Org, span: Span) =>
  school.comments
    .filter(within(school, org))
    .filter(isIn(span))
    .flatMap(({ parent, time, under }): Said[] =>
      parent ? [{ parent, time, student: (under as Partial<Said>).student }] : [],
    );

const likesIn = (school: School, org: Org, span: Span) =>
  momentsIn(school, org).flatMap(({ student, praises }) =>
    praises
      .filter(isIn(span))
      .flatMap(({ parent, time }): Said[] => (parent ? [{ parent, time, student }] : [])),
  );

/**
 * The student's id goes in front because a name alone would merge parents: `7 妈妈` and `9 妈妈` are
 * two keys.
 */
const parentOf = ({ student, parent }: Said) => `${student?.id} ${parent}`;

/** Each parent who has said, liked or at least read something. */
function parentsIn(school: School, org: Org, span: Span) {
  const [replies, likes] = [repliesIn(school, org, span), likesIn(school, org, span)];
  // A moment counts by its own time here, whereas a like counts by the time of the like, however
  // old the moment is.
  const read = momentsIn(school, org).filter((one) => one.read && isIn(span)(one));
  // A later entry with the same key replaces the value but keeps the place, so nobody stands here
  // twice.
  const known = new Map([...replies, ...likes].map((said) => [parentOf(said), said]));
  const heard = new Set(Array.from(known.values(), ({ student }) => student));
  // Reading leaves no parent's name, so one is made from the student's. Students with a parent
  // already known get no such row.
  for (const { student, time } of read) {
    const said = { student, time, parent: `${student.name}的家长` };
    if (!heard.has(student)) known.set(parentOf(said), said);
  }
  const countIn = (all: Said[], key: string) => all.filter((one) => parentOf(one) === key).length;
  // Reads are counted by student, so two parents of one student show the same number. The id is
  // just the place in this map and means nothing beyond this answer.
  return Array.from(known, ([key, { parent, student }], place) => ({
    student_agent: { id: place, name: parent },
    comment_count: countIn(replies, key),
    praise_count: countIn(likes, key),
    parent_read_count: read.filter((one) => one.student === student).length,
  }));
}

export const interactionRoutes: Routes = {
  'GET /dashboard/parent_teacher_interaction': answer<
    typeof Api.getDashboardParentTeacherInteraction
  >((school, { analysis_by, ...range }, { org }) => {
    const span = spanOf(range);
    const [replies, likes] = [repliesIn(school, org, span), likesIn(school, org, span)];
    // Without `parent_praise_count` the series is that of comments, but it is sent only if
    // `analysis_by` was given.
    const told = analysis_by === 'parent_praise_count' ? likes : replies;
    const { days, values } = byDay(told, span, () => 1);
    return {
      teacher_review_count: countReviews(school, org, range),
      assignment_arrange_count: school.assignments.filter(within(school, org)).filter(isIn(span))
        .length,
      parent_comment_count: replies.length,
      parent_praise_count: likes.length,
      ...(analysis_by && { x: { data: days }, y: { data: values } }),
    };
  }),
  'GET /dashboard/parent_teacher_interaction/detail': answer<
    typeof Api.getDashboardParentTeacherInteractionDetail
  >((school, { pn, cpp, ...range }, { org }) => {
    const rows = parentsIn(school, org, spanOf(range));
    const most = orderBy(
      rows,
      ['comment_count', 'praise_count', 'parent_read_count'],
      ['desc', 'desc', 'desc'],
    );
    return { list: page(most, { pn, cpp }) };
  }),
};
