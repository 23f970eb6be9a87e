import { useNavigation } from '@react-navigation/native';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import { icon } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { AddRow } from '../../common/controls/AddRow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import type { OrderRights } from '../StudentCardApi/purchase';

interface Props {
  rights: OrderRights;
  rights_id: number;
}

/** How many lessons can be missed at no cost. */
export function AllowedLeaves({ rights, rights_id }: Props) {
  const navigation = useNavigation();
  const { category, source_type, create_time } = rights;
  const { free_ask_for_leave_count = 0, used_free_ask_for_leave_count = 0 } = rights;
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
    return (
      <Rows>
        <AddRow title="添加可请假次数" onPress={change} />
      </Rows>
    );
  }
  const rest = free_ask_for_leave_count - used_free_ask_for_leave_count;
  return (
    <Rows>
      <ListRow
        title={`限制请假次数：${free_ask_for_leave_count}次`}
        right={<PencilLine {...icon.small} />}
        hideArrow
        onPress={change}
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
