import { useNavigation } from '@react-navigation/native';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import { icon } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { AddRow } from '../../common/controls/AddRow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import type { OrderRightsUsageInfo } from '../StudentCardApi/purchase';

interface Props {
  usage: OrderRightsUsageInfo;
  rights_id: number;
}

/** How many lessons can be missed at no cost. */
export function AllowedLeaves({ usage, rights_id }: Props) {
  const navigation = useNavigation();
  const { category, source_type, create_time, ...rights } = usage.order_rights;
  const { free_ask_for_leave_count = 0, used_free_ask_for_leave_count = 0 } = rights;
  // Where neither the end nor the count can change, the card is closed, or only to be looked at.
  const canChange = usage.can_change_expired_date || usage.student_card_free_allowed;
  if (
    category === 'duration' ||
    !['student_order_item', 'import', 'move_in'].includes(source_type)
  ) {
    return null;
  }

  const change = () =>
    jumpPage(navigation, 'student_card_change_ask_for_leave', {
      rights_id,
      create_time,
      used_free_ask_for_leave_count,
      free_ask_for_leave_count,
    });
  if (!free_ask_for_leave_count) {
    if (!canChange) return null;
    return (
      <Rows>
        <AddRow title="添加可请假次数" onPress={change} />
      </Rows>
    );
  }
  /** A leave counts again once its lesson takes place after all: then there may be too many. */
  const rest = Math.max(0, free_ask_for_leave_count - used_free_ask_for_leave_count);
  return (
    <Rows>
      <ListRow
        title={`限制请假次数：${free_ask_for_leave_count}次`}
        right={canChange && <PencilLine {...icon.small} />}
        hideArrow
        onPress={canChange ? change : undefined}
      />
      {used_free_ask_for_leave_count ? (
        <ListRow
          title={`使用${used_free_ask_for_leave_count}次,剩余${rest}次`}
          onPress={() =>
            jumpPage(navigation, 'student_appointment_leave_record', { order_rights_id: rights_id })
          }
        />
      ) : (
        <ListRow title="已使用次数：0次" />
      )}
    </Rows>
  );
}
