/*
 * Shows lessons, plain deductions and venue bookings of one card in a single paged list that can
 * be sorted in two ways. Each item carries one of sign, simple_consume or booking_consume, and
 * idOf, open and Row all branch on which one is there. The chosen order is the list's query, so
 * choosing the other one reloads the list with a new time_by. A new kind of item needs a branch in
 * all three places.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { takenText } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { chooseAction } from '../../common/choose';
import { DownMark } from '../../common/controls/DownMark';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { amountText } from '../CardSignRecord';
import {
  type CardConsumeItem,
  type ConsumeOrder,
  getStudentCardConsumes,
} from '../StudentCardApi/consumes';
import { ConsumedRow } from './ConsumedRow';
import { venueText } from './venueText';

interface Props {
  student_card_id?: number;
  student_card_name?: string;
}

/**
 * Serves both as the label of the current order and as the text of the menu entry for the other
 * one.
 */
const ORDERS: Record<ConsumeOrder, string> = {
  consume_time: '按消耗时间排序',
  update_time: '按修改时间排序',
};

/** Whatever was taken off a card, for a lesson or without one. */
export default function StudentCardConsumeList({
  student_card_id = 0,
  student_card_name = '',
}: Props) {
  const navigation = useNavigation();
  // The query lives in the list and not in a state of its own, so the label follows the order of
  // the rows on show, even after a reload that failed.
  const list = usePagedList({
    query: 'consume_time' as ConsumeOrder,
    load: (paging, loading, time_by) =>
      getStudentCardConsumes({ ...paging, student_card_id, time_by }, loading),
    rows: ({ list }) => list ?? [],
    id: idOf,
    open: ({ sign, simple_consume, booking_consume }) => {
      if (sign) {
        // A lesson is found by lesson and student together; the other two kinds by their own id
        // plus data_type.
        const { lesson_id, student_id } = sign;
        jumpPage(navigation, 'student_sign_detail', { lesson_id, student_id });
      } else if (simple_consume) {
        const { id: data_id } = simple_consume;
        jumpPage(navigation, 'student_sign_detail', { data_id, data_type: 'simple_consume' });
      } else if (booking_consume) {
        const { id: data_id } = booking_consume;
        jumpPage(navigation, 'student_sign_detail', { data_id, data_type: 'booking_consume' });
      }
    },
    size: 40,
  });

  // With two orders, the menu needs to offer just the one not in use.
  const other = list.query === 'consume_time' ? 'update_time' : 'consume_time';
  return (
    <Page title={`${student_card_name}消耗明细`}>
      <PagedList
        {...list}
        row={Row}
        top={
          <CustomButton
            style={styles.order}
            onPress={() => chooseAction({ [ORDERS[other]]: () => list.reload(other) })}
          >
            <Text style={text.small}>{ORDERS[list.query]}</Text>
            <DownMark />
          </CustomButton>
        }
        empty="暂无数据"
      />
    </Page>
  );
}

/** Lessons, deductions and bookings are each counted from 1. */
const idOf = ({ sign, simple_consume, booking_consume }: CardConsumeItem) => {
  // Tripling keeps the three kinds apart: lesson 5 becomes 15, deduction 5 becomes 16 and booking
  // 5 becomes 17. Without it, equal numbers would clash in the list.
  if (sign) return sign.lesson_id * 3;
  return simple_consume ? simple_consume.id * 3 + 1 : (booking_consume?.id ?? 0) * 3 + 2;
};

function Row({ item }: { item: CardConsumeItem }) {
  // The lesson is the fallback, so an item with neither kind of deduction is drawn as one.
  const { sign, lesson, simple_consume, booking_consume, booking_infos } = item;
  if (simple_consume) {
    const { reason, consume_time, used_count } = simple_consume;
    return (
      <ConsumedRow title={reason} note={minute(consume_time)} amount={takenText(used_count)} />
    );
  }
  if (booking_consume) {
    const { create_time, used_count } = booking_consume;
    return (
      <ConsumedRow
        title={venueText(booking_infos)}
        note={minute(create_time)}
        amount={takenText(used_count)}
      />
    );
  }
  // The whole item goes in as sign, because the attendance tag and the makeup sit beside
  // item.sign, not inside it. Without a sign the amount is empty and the row shows none.
  return (
    <ConsumedRow
      title={lesson?.lesson_name}
      note={lesson?.lesson_time}
      sign={item}
      amount={sign ? amountText(sign) : ''}
    />
  );
}

const minute = (seconds: number) => formatTime(seconds, 'YYYY-MM-DD HH:mm');

const styles = StyleSheet.create({
  order: {
    height: 44,
    paddingHorizontal: space.text,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
});
