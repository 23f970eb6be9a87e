import type { RollCallEntry, School } from '../School';
import { clear } from '../timetable/signsBooks';
import { during, signed } from './lessons';
import { addLesson, lessonOn, makeUp } from './stories';

/**
 * What the roll call of the sample campus has come to yesterday.
 *
 * - one-to-one lessons in each state: 钢琴一对一(考级) signed, 钢琴一对一(陪练) not signed,
 *   声乐一对一(考级) on leave, 硬笔书法一对一 absent, 色彩一对一 to be made up, 围棋一对一 made up
 * - 陶艺手工班: its teacher has left the school
 * - 舒缓瑜伽课: was booked, and has taken place
 */
export function rollCallOfYesterday(school: School) {
  const lesson = (name: string) => lessonOn(school, -1, name);
  const leave = (name: string, tag: RollCallEntry['tag']) => {
    const missed = lesson(name);
    clear(school, missed, missed.students[0], during(missed));
    missed.students[0].tag = tag;
    return missed;
  };
  const taught = lesson('钢琴一对一(考级)');
  taught.students = taught.students.map((entry) => signed(school, taught, { ...entry, tag: '' }));
  leave('钢琴一对一(陪练)', '');
  leave('声乐一对一(考级)', '请假');
  leave('硬笔书法一对一', '旷课');

  const colours = leave('色彩一对一', '请假');
  const later = addLesson(school, colours, 'makeup', 1, ['18:00', '18:45']);
  makeUp(school, colours.students[0].student, colours, later);
  const chess = leave('围棋一对一', '请假');
  const evening = addLesson(school, chess, 'makeup', -1, ['19:00', '20:00']);
  signed(school, evening, makeUp(school, chess.students[0].student, chess, evening));

  const pottery = lesson('陶艺手工班');
  const [teacher] = pottery.teachers;
  pottery.teachers = [{ ...teacher, id: 0, user_id: 0, name: '沈望舒', avatar_uri: '' }];
}
