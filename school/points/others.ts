import { uniqBy } from 'es-toolkit';
import { actOf } from '../books/act';
import { earnsByShare, rewardShare } from '../books/points';
import type { Others } from '../others';

/** Parents who show their friends what a teacher has written, as long as that brings points. */
const sharers: Others = (school, org_id) =>
  uniqBy(
    school.moments.teacher_review.filter((one) => one.org_id === org_id),
    ({ student }) => student,
  )
    .filter(({ student }) => earnsByShare(school, student, actOf()))
    .map(({ student }) => ({
      to: `${student.name}的家长`,
      text: '收到了老师的点评',
      about: { student_id: student.id },
      answers: { 分享到朋友圈: () => rewardShare(school, student, actOf()) },
    }));

export const others: Others[] = [sharers];
