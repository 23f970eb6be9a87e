/*
 * Offers a student's own cards and the card types for a new one, for four purposes: buying,
 * upgrading a card, moving something out of another card, and correcting a wrongly sold type. The
 * props decide the purpose, and with it what is loaded, which entries are left out and the title.
 * A tapped type goes through choose() and a tapped card through renew(); from there it is changed
 * by request, handed to sel_finish, or taken via the specs modal to the next page.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { CardType } from '../../cards/CardType';
import { CardTypeCell } from '../../cards/SelectStudentCardListCell/CardTypeCell';
import type { StudentCard } from '../../cards/StudentCard';
import { ask } from '../../common/ask';
import type { CardCategory } from '../../common/CardCategory';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import {
  requestCardTypesSearch,
  requestChangeCardType,
  requestChangeStudentCards,
  requestStudentCardsNew,
} from '../../students/StudentApi/cards';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { isUpgrade, SelCardTypesSpecs } from '../SelCardTypesSpecs';
import { StudentCardsToBuyFor } from './StudentCardsToBuyFor';

/** Where the hours of another card go: onto a new card, or one that the student has. */
export type MoveOutCardTarget =
  | { type: 'newBuy'; card_type_id: number; name: string }
  | { type: 'review'; student_card_id: number; name: string };

interface Props {
  /**
   * Falls back to student.id and then to 0; with 0 nothing is loaded unless a card's type is being
   * changed.
   */
  student_id?: number;
  /** Begins an order for this student. */
  student?: StudentCard['student'];
  /** What the order has already. */
  selected_card_type_ids?: number[];
  /**
   * Cards left out of the renewable ones, except when something is being moved.
   */
  upgrade_student_card_ids?: number[];

  /** A card is to become one of another type: this is what it is. */
  is_upgrade_card?: boolean;
  upgrade_student_card_id?: number;
  will_upgrade_card_type?: OrderCardItem['card_type'];

  /** Something moves here from a card of this kind; the card itself, if it is the student's own. */
  move_out_card_type_category?: CardCategory | '';
  /**
   * Lets other cards of a type in selected_card_type_ids be offered as targets, but not this card.
   */
  student_card_id?: number;
  sel_finish?: (target: MoveOutCardTarget) => void;

  /** A card was sold as the wrong type. */
  change_student_card_id?: number;
  change_card_type_category?: CardCategory;
}

interface Offered {
  student_cards?: StudentCard[];
  card_types?: CardType[];
  next_cursor?: string;
}

/** Picks a card of a student, or what a new one is to be. What comes of it, the opener decides. */
export default function SelectStudentCardList({
  student,
  student_id = student?.id ?? 0,
  selected_card_type_ids: taken = [],
  upgrade_student_card_ids = [],
  is_upgrade_card: isForUpgrade = false,
  upgrade_student_card_id = 0,
  will_upgrade_card_type: before,
  move_out_card_type_category: moved = '',
  student_card_id: giver = 0,
  sel_finish,
  change_student_card_id: changed = 0,
  change_card_type_category,
}: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();

  // Correcting a type comes first, then upgrading, then moving. A plain purchase ends with '',
  // which turns the category filter off.
  const category = changed ? change_card_type_category : isForUpgrade ? before?.category : moved;
  const isOffered = (one: CardType) =>
    one.id !== before?.id && !taken.includes(one.id) && (!category || one.category === category);
  // A type already taken rules a card out, unless something moves from a giver and this is another
  // card: with giver 5, card 6 of the same type stays and card 5 goes. A move also demands the
  // same category.
  const isRenewable = ({ id, card_type }: StudentCard) =>
    !!card_type &&
    (!taken.includes(card_type.id) || (!!giver && id !== giver)) &&
    (moved ? card_type.category === moved : !upgrade_student_card_ids.includes(id));

  const list = useCursorList({
    async load({ next_cursor }, loading): Promise<Offered> {
      // Takes precedence over the check for a student, as this request needs just the card's id.
      if (changed) return requestChangeStudentCards({ student_card_id: changed }, loading);
      if (!student_id) return {};
      const asked = { student_id, ...(next_cursor && { next_cursor }) };
      const reply = await requestStudentCardsNew(asked, loading);
      // The reply marks its last page with 'end'; it becomes '', which is also how load()
      // recognises that there is no cursor to send.
      return { ...reply, next_cursor: reply.next_cursor === 'end' ? '' : reply.next_cursor };
    },
    all: ({ card_types = [] }) => card_types,
    rows: ({ card_types = [] }) => card_types.filter(isOffered),
    id: ({ id }) => id,
    open: choose,
  });
  // The student's cards are read from the first reply alone; later pages add card types.
  const { student_cards = [] } = list.first ?? {};
  // An upgrade asks for a type, so no cards are shown to renew.
  const cards = isForUpgrade ? [] : student_cards.filter(isRenewable);
  // Results pass the same filter as the list, so a search can't bring up a type that is taken or
  // of the wrong category.
  const search = useSearch(async (kw) => {
    const { card_types = [] } = await requestCardTypesSearch({ student_id, kw });
    return card_types.filter(isOffered);
  });

  // Leaves the page after the request has succeeded; declining the question keeps the list open
  // for another choice.
  const change = useSubmit(async ({ id: card_type_id }: CardType) => {
    if (!(await ask('确定要修改课卡类型'))) return;
    await requestChangeCardType({ student_card_id: changed, card_type_id });
    goBack();
  });
  function finish(target: MoveOutCardTarget) {
    sel_finish?.(target);
    goBack();
  }
  // Follows the same precedence as the title: a correction, then a move, then a purchase. An
  // upgrade ends in buy() too, which tells it apart when it jumps on.
  function choose(one: CardType) {
    if (changed) return change(one);
    if (moved) return finish({ type: 'newBuy', card_type_id: one.id, name: one.name });
    return buy(one);
  }
  // When moving, the target is the existing card, so its own id is sent as 'review' and not the id
  // of its type.
  function renew({ id, card_type }: StudentCard) {
    if (!card_type) return;
    if (moved) return finish({ type: 'review', student_card_id: id, name: card_type.name });
    return buy(card_type, id);
  }

  // A card id makes this a renewal; 0 stands for a new card and is sold as 'reg'. Nothing happens
  // if the modal is closed without a choice.
  async function buy({ id, name, category }: CardType, student_card_id = 0) {
    const picked = await openModal(SelCardTypesSpecs, {
      card_type: { id, name, category },
      origin_achievement_type: student_card_id ? 'renew' : 'reg',
      student_card_id,
    });
    if (!picked) return;
    // Choosing to upgrade in the modal leads to the list of types again, now with is_upgrade_card
    // set. `more` is spread last, so its values win over those in `picked`.
    if (isUpgrade(picked)) {
      const more = { student_id, selected_card_type_ids: taken, is_upgrade_card: true };
      return jumpPage(navigation, 'sel_all_card_list', { ...picked, ...more });
    }
    // In an upgrade the tapped type came through choose(), so the modal was opened as 'reg' with
    // card 0. The later spread puts that right with 'renew' and the id of the card being upgraded.
    jumpPage(navigation, 'buy_student_card_info', {
      ...picked,
      student_id,
      ...(isForUpgrade && {
        origin_achievement_type: 'renew',
        will_upgrade_card_type: before,
        is_upgrade_card: true,
        student_card_id: upgrade_student_card_id,
        ...(student?.id && { is_from_renew: true, student }),
      }),
    });
  }

  const title = changed
    ? '选择要给学员报名的课卡类型'
    : isForUpgrade
      ? '选择升级课卡'
      : moved
        ? '新增课卡'
        : '购买新卡';
  return (
    <Page title={moved ? '要转出到的课卡类型' : undefined}>
      <PagedList
        {...list}
        row={CardTypeCell}
        empty="机构可在“课卡类型”中设置新的课卡类"
        top={
          <StudentCardsToBuyFor
            cards={cards}
            title={moved ? '选择已有课卡' : '为如下续费'}
            onPress={renew}
            typesTitle={title}
            onSearch={changed || !list.groups[0]?.list.length ? undefined : search.show}
          />
        }
      />
      <CommonSearchView
        {...search}
        placeholder="搜索课卡"
        row={CardTypeCell}
        id={({ id }) => id}
        open={choose}
      />
    </Page>
  );
}
