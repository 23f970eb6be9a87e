/*
 * Shows the lesson's reviews and works in a FollowUpCard, each pressable to open its own page. The
 * moments come in beside `detail`, while the right to add comes from the detail's
 * `interactive_menu`.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { space } from '../../../app/look';
import { drawEach } from '../../../common/list/drawEach';
import type { MomentItem } from '../../../growth/MomentItem';
import { TeacherReviewAndStudentWorksCell } from '../../../growth/moment/TeacherReviewAndStudentWorksCell';
import type { SignDetail } from '../../SignDetail';
import { FollowUpCard } from './FollowUpCard';
import type { FollowUps } from './useFollowUps';

interface Props {
  detail: SignDetail;
  /**
   * Undefined counts as none, so the card can be drawn from the detail alone.
   */
  moments?: MomentItem[];
  followUps: FollowUps;
}

/** Reviews and works of this lesson. */
export function StudentSignDetailInteractiveView({ detail, moments = [], followUps }: Props) {
  // Any entry in the menu counts here; `addInteractive` then offers the ones it has a handler for.
  const canAdd = !!detail.interactive_menu?.length;
  if (!moments.length && !canAdd) return null;
  // The key below joins type and id, so that a review and a work with the same number stay apart.
  return (
    <FollowUpCard
      title="互动"
      note="添加互动，让学习更有乐趣"
      showAll={followUps.showMoments}
      add={canAdd ? '添加互动' : ''}
      onAdd={() => followUps.addInteractive(detail)}
    >
      {drawEach(moments, (item) => (
        <CustomButton
          key={`${item.type} ${item.id}`}
          style={styles.moment}
          role="group"
          onPress={() => followUps.openMoment(item)}
        >
          <TeacherReviewAndStudentWorksCell
            item={item}
            is_grow_record
            hide_comment
            is_mount_picture
          />
        </CustomButton>
      ))}
    </FollowUpCard>
  );
}

const styles = StyleSheet.create({
  moment: { paddingHorizontal: space.inside, paddingTop: 14, paddingBottom: 4 },
});
