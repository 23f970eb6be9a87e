/*
 * Asks for the exchange between teachers and parents and draws it as three cards. Two requests are
 * enough, because the teacher card and the parent card read different counts from the same answer.
 * The third card shows the review rate with the teachers who did best. Pressing the first or the
 * third card opens the same analysis.
 */
import type { Loading } from '../../app/api';
import { CardColumns } from '../../common/controls/CardColumns';
import { Figure } from '../../common/controls/Figure';
import { SideBySide } from '../../common/controls/SideBySide';
import {
  getAnalysisTeacherReviewRateByTeacher,
  getDashboardParentTeacherInteraction,
} from '../AnalysisApi/reviews';
import { PartCard } from '../frame/PartCard';
import { daysOf, rangeToToday } from '../frame/range';
import type { AreaCardsProps, DashboardQuery } from './AreaCards';
import { RateWithStaff, rated } from './RateWithStaff';

export const interactionAsks = {
  // Both count cards wait for this part, so they fill or fail together.
  counts: ({ period }: DashboardQuery, loading: Loading) =>
    getDashboardParentTeacherInteraction(rangeToToday(period), loading),
  // The rows call their rate review_rate, so the card copies it to rate before rated can filter on
  // it. Of rows with 100.00% and 0.00%, the first alone is left for the top list. Without rows the
  // list is empty and its caption is left out.
  reviews: ({ period }: DashboardQuery, loading: Loading) =>
    getAnalysisTeacherReviewRateByTeacher(daysOf(rangeToToday(period)), loading),
};

/** What teachers and parents tell each other. */
export const InteractionCards = ({
  parts,
  retry,
  open,
}: AreaCardsProps<typeof interactionAsks>) => (
  <CardColumns>
    <PartCard
      title="老师互动情况"
      part={parts.counts}
      retry={retry}
      onPress={open('teacher_review_rate')}
    >
      {({ teacher_review_count, assignment_arrange_count }) => (
        <SideBySide>
          <Figure caption="点评量" value={teacher_review_count} />
          <Figure caption="作业布置量" value={assignment_arrange_count} />
        </SideBySide>
      )}
    </PartCard>
    <PartCard
      title="家长互动情况"
      part={parts.counts}
      retry={retry}
      onPress={open('parent_teacher_interaction')}
    >
      {({ parent_comment_count, parent_praise_count }) => (
        <SideBySide>
          <Figure caption="回复量" value={parent_comment_count} />
          <Figure caption="点赞量" value={parent_praise_count} />
        </SideBySide>
      )}
    </PartCard>
    <PartCard
      title="课评率"
      part={parts.reviews}
      retry={retry}
      onPress={open('teacher_review_rate')}
    >
      {({ total_review_rate, teacher_review = [] }) => (
        <RateWithStaff
          rate={total_review_rate}
          staff={rated(teacher_review.map((row) => ({ ...row, rate: row.review_rate })))}
        />
      )}
    </PartCard>
  </CardColumns>
);
