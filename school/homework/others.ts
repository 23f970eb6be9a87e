/*
 * Offers what students could do next with their homework, each entry with a prepared text and an
 * action that carries it out. One list covers work not yet done, the other homework that was
 * returned. The actions go through handIn and practise, so they change the school's records as any
 * hand-in does.
 */
import { settings } from '../../src/settings';
import { now } from '../common/clock';
import type { Other, Others } from '../others';
import { pictureKey } from '../sample/files';
import { hasDone, isTold, occurrenceOf, receiversOf } from './assignments';
import { handIn, isReturned, practise, type Work } from './homeworks';

/**
 * The picture is fixed; only the words come from what was written.
 */
const workOf = ({ 想说的话: content }: Record<string, string>): Work => ({
  content,
  attachments: [{ type: 'image', url: settings.fileHost + pictureKey('star') }],
});
const writes = { 想说的话: '我画完啦，请老师看看。' };

/** Of each assignment, the next student who has something left to do today. */
const students: Others = (school, org_id) =>
  school.assignments
    .filter((one) => one.org_id === org_id && isTold(one))
    .filter((one) => one.submit_online || one.assignment_type !== 'normal')
    .flatMap((assignment): Other[] => {
      const day = occurrenceOf(school, assignment);
      const next = receiversOf(school, day).find((student) => !hasDone(school, day, student));
      // Nothing to offer when everybody is done or the occurrence is still ahead.
      if (!next || day.planned_time > now()) return [];
      // Both functions take the same arguments; a day with a group of tasks is practised, any
      // other is handed in.
      const act = (written: Record<string, string>) =>
        (day.group ? practise : handIn)(school, day, next, workOf(written));
      return [
        {
          to: next.name,
          text: `今天的作业：${assignment.title}`,
          about: { assignment_id: assignment.id },
          writes,
          answers: { [day.group ? '完成练习' : '交作业']: act },
        },
      ];
    });

/** Whoever got their homework back. */
const improvers: Others = (school, org_id) =>
  school.homeworks
    .filter((one) => one.occurrence.assignment.org_id === org_id && isReturned(one))
    .map((homework) => {
      // Handing in again updates this same homework and answers its return, so it drops out of
      // this list.
      const { id, occurrence, student, returned } = homework;
      return {
        to: student.name,
        text: `需要修改：${returned?.reason}`,
        about: { homework_id: id },
        writes,
        answers: {
          重新提交: (written) => void handIn(school, occurrence, student, workOf(written)),
        },
      };
    });

export const others = [students, improvers];
