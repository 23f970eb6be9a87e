/*
 * Loads an order by its id, asks for it again at a steady interval, and lays out its page: a head
 * that tells how it stands, the blocks below, and a menu in the corner. One load feeds them all.
 * Its reload goes to the menu and the blocks so that a change shows without waiting for the next
 * poll, and its latest lets a block fetch the order afresh before an edit.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { IconButton } from '../../app/IconButton';
import { getLocalStaff } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { useInviteToGroup } from '../../settlement/detail/useInviteToGroup';
import type { StudentOrder } from '../StudentOrder';
import { getStudentOrderDetailV3 } from '../StudentOrderApi';
import { OrderBlocks } from './OrderBlocks';
import { OrderHead } from './OrderHead';
import { useLinkStudent } from './useLinkStudent';
import { useOrderMenu } from './useOrderMenu';

/** Parents pay and sign meanwhile. */
const POLL = 5000;

interface Props {
  student_order_id: number;
}

/** An order with everything that can still be done to it. */
export default function StudentOrderDetail({ student_order_id }: Props) {
  const load = useLoad((loading) => getStudentOrderDetailV3({ student_order_id }, loading), {
    of: 'order',
    every: POLL,
  });
  const { data, reload } = load;
  const openMenu = useOrderMenu(reload);

  // The page frame is drawn before the data has come, so the menu button has to cope without it.
  // It appears once top_menu has an entry; !! keeps a length of 0 from being rendered as a number.
  return (
    <Page
      right={
        !!data?.top_menu?.length && (
          <IconButton icon={Ellipsis} label="更多" onPress={() => openMenu(data)} />
        )
      }
    >
      <Loaded {...load}>
        {(detail) => (
          <Scroll pull={load.pull} refreshing={load.refreshing}>
            <Head detail={detail} />
            <OrderBlocks detail={detail} reload={reload} latest={load.latest} />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * A component of its own because useLinkStudent needs a loaded order, and hooks can't be called
 * inside the render function of Loaded.
 */
function Head({ detail }: { detail: StudentOrder }) {
  const navigation = useNavigation();
  const link = useLinkStudent(detail);
  const invite = useInviteToGroup();
  const { group_buy, group_buy_users, order } = detail;
  const student_order_id = order.id;
  // The first payment and the rest of a part payment are collected on the same page, so two
  // statuses share this.
  const collect = () =>
    jumpPage(navigation, 'select_payment_method', {
      student_order_id,
      from: 'student_order_detail',
    });
  return (
    <OrderHead
      detail={detail}
      actions={{
        to_pay: collect,
        in_arrear: collect,
        need_stu_info: link.complete,
        need_stu_and_order_info: link.enrol,
      }}
      showVersions={() => jumpPage(navigation, 'student_order_history_order', { student_order_id })}
      showGroup={() =>
        jumpPage(navigation, 'student_order_group_buy_users', {
          group_buy,
          group_buy_users,
          orderDetail: detail,
          student_order_id,
        })
      }
      invite={() => invite(student_order_id, detail, getLocalStaff().user_id ?? 0)}
    />
  );
}
