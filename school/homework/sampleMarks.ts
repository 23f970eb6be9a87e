/*
 * Dresses up one scored assignment so that a school has marking to show: of its homeworks one gets
 * a correction, two praises and a parent's comment, and another is sent back with a reason.
 */
import { now } from '../common/clock';
import { nextId } from '../common/lists';
import type { School } from '../School';
import { occurrenceOf } from './assignments';
import { homeworksOf } from './homeworks';

/** Of a homework that has come in, one is marked with praise and a comment, and one went back. */
export function sampleMarks(school: School) {
  const assignment = school.assignments.find(({ scoring }) => scoring);
  if (!assignment) return;
  const { org_id, by, scoring } = assignment;
  // Picked by position: the first stays as it came in, the second and third are changed, so three
  // must be there.
  const [, marked, returned] = homeworksOf(school, occurrenceOf(school, assignment));
  const act = { time: now(), by };
  const parent = `${marked.student.name}妈妈`;
  marked.correction = {
    ...act,
    ...scoring,
    id: marked.id,
    content: '夜空的冷色用得很好，城堡一下子就亮了。窗户再留一点黄，就更像有人在家。',
    attachments: [],
    display_value: '4',
  };
  // The second praise drops `by` and names the parent instead.
  marked.praises = [act, { ...act, by: undefined, parent }];
  school.comments.push({
    id: nextId(school, 'comments'),
    org_id,
    under: marked,
    time: now(),
    parent,
    content: '她看到老师的话，马上又去画窗户了。',
    attachments: [],
  });
  returned.returned = { ...act, reason: '星星的位置先留白，最后再涂。再画一张试试。' };
}
