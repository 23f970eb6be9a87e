/*
 * Lists the cards that wait for a class, page by page, and can narrow them to one card type. The
 * chosen type is the query of the list itself, so there is no second state for it: the filter
 * modal's answer goes to `reload`, and the new query comes back to colour and name the filter
 * button. The total and the switch for the header button are read from the `first` reply. A tap on
 * a row opens the card's details.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import type { CardType } from '../../cards/CardType';
import { requestOrgCardTypes } from '../../cards/CardTypeApi';
import { DownMark } from '../../common/controls/DownMark';
import { HeaderButton } from '../../common/controls/HeaderButton';
import type { Cleared } from '../../common/controls/Option';
import { Person } from '../../common/controls/Person';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { getNeedToAllocationStudentCards, type WaitingCard } from '../../students/AllocationApi';
import { CardTypeFilterModal } from '../../students/filters/CardTypeFilterModal';

/** Students' cards that pay for no class yet. */
export default function StudentCardsNeedToAllocation() {
  const navigation = useNavigation();
  const openModal = useModal();
  const {
    first,
    query: type,
    ...list
  } = useCursorList({
    query: {} as CardType | Cleared,
    // With no type chosen the query has no id, and spreading undefined adds nothing, so
    // card_type_id is left out of the request rather than sent empty.
    load: (cursor, loading, { id: card_type_id }) =>
      getNeedToAllocationStudentCards(
        { ...cursor, ...(card_type_id && { card_type_id }) },
        loading,
      ),
    rows: ({ list = [] }) => list,
    // An entry pairs a student with a card. The card's id is the key, because the student's would
    // repeat if two cards of one student were waiting.
    id: ({ student_card }) => student_card.id,
    shortIsLast: true,
    open: ({ student_card: { id } }) =>
      jumpPage(navigation, 'student_card_detail', { student_card_id: id }),
  });

  // Fetches the types at each tap, so the choice is made from current ones. Until the modal is
  // answered the list stays as it is.
  async function filter() {
    const { card_types: types = [] } = await requestOrgCardTypes({}, LOADING);
    // Without types there is nothing to choose from, so a toast takes the place of an empty modal.
    if (!types.length) return toast('暂无课卡可供筛选');
    // The present type goes along so that the modal knows what is chosen now.
    const chosen = await openModal(CardTypeFilterModal, { types, chosen: type });
    // A falsy answer means that nothing was chosen: the list and its filter stay. Otherwise the
    // list starts again with the answer as its query.
    if (chosen) list.reload(chosen);
  }

  // Nothing has been loaded at first, hence the empty fallback. The 0 does not show as a total
  // meanwhile, because the top of the list waits for `first` as well.
  const { total_count = 0, view_configs } = first ?? {};
  return (
    <Page
      right={
        view_configs?.show_student_add_stream && (
          <HeaderButton
            quiet
            title="分班记录"
            onPress={() => jumpPage(navigation, 'stream_student_add_by_month_list')}
          />
        )
      }
    >
      <PagedList
        {...list}
        first={first}
        query={type}
        row={Waiting}
        top={
          first && (
            <View style={styles.top}>
              <View style={styles.line}>
                <Text style={[text.name, styles.count]}>共{total_count}张课卡待分班</Text>
                <CustomButton style={styles.filter} hitSlop={12} onPress={filter}>
                  <Text style={type.id ? styles.chosen : text.body} numberOfLines={1}>
                    {type.id ? type.name : '课卡筛选'}
                  </Text>
                  <DownMark ink={type.id ? color.blue : undefined} />
                </CustomButton>
              </View>
              <Text style={text.small}>含退班后未分班的情况，用于约课的课卡不计在内</Text>
            </View>
          )
        }
        empty="暂无数据"
      />
    </Page>
  );
}

/**
 * The card's type and what remains on it are each left out when missing. The `!!` matters for an
 * empty text: React Native does not take a bare string inside a View, while false draws nothing.
 */
const Waiting = ({ item: { student, student_card } }: { item: WaitingCard }) => (
  <View style={styles.row}>
    <Person of={student} />
    {!!student_card.card_type?.name && <Text style={text.name}>{student_card.card_type.name}</Text>}
    {!!student_card.card_remain && <Text style={text.small}>{student_card.card_remain}</Text>}
  </View>
);

/**
 * The count takes the free width of the line and the filter at most 45% of it, so a long type name
 * is cut to one line instead of pushing the count away.
 */
const styles = StyleSheet.create({
  top: { gap: 4, paddingHorizontal: space.text, paddingTop: 8, paddingBottom: 12 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  count: { flex: 1 },
  filter: { maxWidth: '45%', gap: 6, flexDirection: 'row', alignItems: 'center' },
  chosen: { ...text.bodyName, flexShrink: 1, color: color.blue },
  row: { gap: 4 },
});
