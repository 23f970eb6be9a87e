/*
 * Shows the follow-up records in a FollowUpCard. The whole detail goes to `showActivities` and
 * `addActivity`, which need it to tell a `simple_consume` from a lesson.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '../../../app/look';
import { drawEach } from '../../../common/list/drawEach';
import { Activities } from '../../../growth/Activities';
import type { SignDetail } from '../../SignDetail';
import { FollowUpCard } from './FollowUpCard';
import type { FollowUps } from './useFollowUps';

interface Props {
  detail: SignDetail;
  followUps: FollowUps;
}

/** What the school has noted about this lesson, for itself. */
export function StudentSignDetailActivityView({ detail, followUps }: Props) {
  const { student_activities = [], can_add_student_activity } = detail;
  // An empty list still shows the card if a record may be added, as the add row is on it; only
  // without both is nothing drawn.
  if (!student_activities.length && !can_add_student_activity) return null;
  // Of three records the one whose `place` is 2 is drawn as `last`.
  return (
    <FollowUpCard
      title="跟进记录"
      note="跟进记录只机构内可见，同步到成长档案后家长可见"
      showAll={() => followUps.showActivities(detail)}
      add={can_add_student_activity ? '添加跟进记录' : ''}
      onAdd={() => followUps.addActivity(detail)}
    >
      {drawEach(student_activities, (data, place) => (
        <View style={styles.record}>
          <Activities
            data={data}
            opActivitySheet={followUps.openActivityMenu}
            last={place === student_activities.length - 1}
          />
        </View>
      ))}
    </FollowUpCard>
  );
}

const styles = StyleSheet.create({
  record: { paddingHorizontal: space.inside, paddingTop: 14 },
});
