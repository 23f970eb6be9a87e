/*
 * Shows the members of a group purchase with the time each joined, and a sentence on how the group
 * stands. Data comes either from the page that opened it or, for a link with just an order id,
 * from the server. Both ways end in the same partial order, from which the list, the state text
 * and the invitation are all drawn.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { StyleSheet } from 'react-native';
import { space, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { GroupBuyState, StudentOrder } from '../../orders/StudentOrder';
import { getStudentOrderDetailV3 } from '../../orders/StudentOrderApi';
import { useInviteToGroup } from '../detail/useInviteToGroup';

interface Props extends GroupBuyState {
  /** The order of one of them. A link brings only its id. */
  orderDetail?: Partial<StudentOrder>;
  /**
   * Needed even when the order itself is passed along, since the invitation is made out with this
   * id.
   */
  student_order_id: number;
}

/** Who buys together, and whether they are enough. */
export default function StudentOrderGroupBuyUsers({
  orderDetail,
  student_order_id,
  ...group
}: Props) {
  const invite = useInviteToGroup();
  // If group_buy came with the props, no request is made: the group's fields are laid over
  // orderDetail, so they win where both have one. Otherwise the id alone is enough to fetch the
  // order.
  const order = useLoad(
    async (loading): Promise<Partial<StudentOrder>> =>
      group.group_buy
        ? { ...orderDetail, ...group }
        : getStudentOrderDetailV3({ student_order_id }, loading),
  );
  // The invitation depends on the loaded order, so the button is absent while there is no data and
  // for groups that have succeeded or failed.
  return (
    <Page
      right={
        order.data?.group_buy?.status === 'in_progress' && (
          <HeaderButton
            plain
            title="邀请好友"
            onPress={() => invite(student_order_id, order.data ?? {})}
          />
        )
      }
    >
      <Loaded {...order}>
        {({ group_buy, group_buy_users = [] }) => {
          // The member list defaults to empty, so a missing list still renders. Without group_buy
          // the state is undefined and the placeholder picture takes its place.
          const state = stateText({ group_buy, group_buy_users });
          return (
            <Scroll>
              {!!state && <Text style={styles.state}>{state}</Text>}
              {!group_buy && <Picture icon={Inbox} text="暂无数据" />}
              <Rows>
                {group_buy_users.map(({ user, group_buy_time }, place) => (
                  <ListRow
                    key={user?.id ?? place}
                    left={<Avatar size={40} uri={user?.avatar_uri} />}
                    name={user?.name}
                    note={group_buy_time ? formatTime(group_buy_time, 'YYYY-MM-DD HH:mm:ss') : ''}
                  />
                ))}
              </Rows>
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * An absent or different status falls through the switch and gives undefined, which the page
 * treats as no sentence.
 */
function stateText({ group_buy, group_buy_users = [] }: GroupBuyState) {
  const { status, user_count = 0 } = group_buy ?? {};
  switch (status) {
    case 'succeeded':
      return '已达到成团人数，拼团成功';
    case 'in_progress':
      // Counts the places left from the members listed: of 8 needed with 6 present, 2 are missing.
      // The list must therefore hold all members, not just some of them.
      return `拼团中，还差${user_count - group_buy_users.length}人成团`;
    case 'failed':
      return '未达到成团人数，拼团失败';
  }
}

const styles = StyleSheet.create({
  state: { ...text.small, paddingHorizontal: space.text, paddingBottom: 12 },
});
