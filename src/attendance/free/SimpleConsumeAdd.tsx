/*
 * Finds a student by search, has one of their cards chosen, and posts a deduction that belongs to
 * no lesson. deduct runs the whole chain for the tapped student: it loads the cards, takes up the
 * draft in left or starts a new one, and opens the sheet, whose send passes through sendOnce. Once
 * the sheet ends with 'done', the event goes out, a toast is shown and the page goes back. A sheet
 * closed earlier leaves the user at the search results, with the draft kept in left.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../app/CustomButton';
import { emit } from '../../app/events';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { mayBeDone } from '../../app/sender';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import type { StudentCard } from '../../cards/StudentCard';
import { ask } from '../../common/ask';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSendOnce } from '../../common/form/useSendOnce';
import { SearchField } from '../../common/search/SearchField';
import { SearchResults } from '../../common/search/SearchResults';
import { useSearch } from '../../common/search/useSearch';
import { SelectStudentCardModal } from '../../lessons/joining/SelectStudentCardModal';
import { StudentLine } from '../../students/list/StudentLine';
import type { Student } from '../../students/Student';
import { requestStudentCardsForSimpleConsume } from '../../students/StudentApi/cards';
import { getStudentSearch } from '../../students/StudentApi/lists';
import { findStudents } from '../../students/StudentDatabaseUtils/findStudents';
import { signsSimple } from '../ConsumeApi';
import { type Deduction, DeductModal } from './DeductModal';

const idOf = ({ id }: Student) => id;
/**
 * Given to the search as keeps, so that students with another new_status, and read-only ones,
 * can't be picked for a deduction.
 */
const isPresent = ({ new_status, read_only }: Student) =>
  new_status === 'in_progress' && !read_only;

/** A colleague may have taken the same off the card since it was chosen. */
async function isStillWanted(student_id: number, card: StudentCard) {
  if (card.card_type?.category === 'duration') return true; // its days go by themselves
  // The cards are fetched again because the given card still carries the balance from when it was
  // loaded.
  const { list = [] } = await requestStudentCardsForSimpleConsume(student_id);
  const now = list.find(({ id }) => id === card.id);
  // A question is asked only if the card is found with another balance: 10 then and 8 now asks, 10
  // and 10 doesn't. A card that is no longer listed has no new balance to quote, so the sending
  // goes on without a question.
  if (!now || now.remain_count === card.remain_count) return true;
  return ask(`课卡余额已变化，现${now.card_remain}，是否继续扣课？`);
}

/** Finds a student, and takes something off one of their cards without a lesson. */
export default function SimpleConsumeAdd() {
  const openModal = useModal();
  const goBack = useGoBack();
  const sendOnce = useSendOnce({ done: '可能已扣课', seen: '自由扣课记录' });
  const { top } = useSafeAreaInsets();
  const search = useSearch(
    async (kw, paging) => (await getStudentSearch({ kw, ...paging })).students ?? [],
    { paged: true, known: findStudents, keeps: isPresent },
  );
  /** What was left unfinished, and for whom. */
  const left = useRef<Deduction & { student_id: number }>(undefined);

  const deduct = useOneAtATime(async (student: Student) => {
    const { list: cards = [] } = await requestStudentCardsForSimpleConsume(student.id);
    const [first] = cards;
    if (!first) return toast('没有可用的课卡');

    // A draft is taken up only for the student it was begun for; anyone else starts with an empty
    // amount and reason. There is room for one draft, so the first edit for another student
    // replaces it.
    let deduction: Deduction | undefined =
      left.current?.student_id === student.id ? left.current : undefined;
    if (!deduction) {
      // A single card is taken without asking. With several, dismissing the picker ends the whole
      // attempt before the sheet opens.
      const card =
        cards.length === 1
          ? first
          : await openModal(SelectStudentCardModal, {
              title: '选择所用课卡',
              student: student.name,
              rows: cards,
            });
      if (!card) return;
      deduction = { card, count: '', reason: '' };
    }
    const done = await openModal(DeductModal, {
      ...deduction,
      student,
      cards,
      // The last argument settles what is sent: the request itself to go on, or undefined to drop
      // it. When mayBeDone() is true the balance is neither fetched nor asked about.
      send: (sent, card) =>
        sendOnce(sent, signsSimple, async () =>
          mayBeDone() || (await isStillWanted(student.id, card)) ? sent : undefined,
        ),
      // A ref is enough here, since nothing on this page draws the draft and typing need not
      // render it again.
      onChange: (changed) => {
        left.current = { ...changed, student_id: student.id };
      },
    });
    if (!done) return;
    // SimpleConsumeList listens for this event and reloads, so it has to go out for the new
    // deduction to appear there.
    emit('add_simple_consume_success');
    toast('操作成功');
    goBack();
  });

  return (
    <Page hideHeader>
      <View style={[layout.column, styles.bar, { marginTop: top }]}>
        <SearchField {...search} placeholder="搜索学员" autoFocus />
        <CustomButton style={styles.cancel} hideShadowView onPress={goBack}>
          <Text style={styles.cancelText}>{LocalizedString('取消')}</Text>
        </CustomButton>
      </View>
      {search.found && (
        <SearchResults
          {...search}
          found={search.found}
          row={StudentLine}
          id={idOf}
          textAt={72}
          open={deduct}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, paddingLeft: 12, flexDirection: 'row', alignItems: 'center' },
  cancel: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  cancelText: { ...text.row, color: color.blue },
});
