/*
 * Returns a function that takes a card, awaits a choice in a modal and jumps to one of two pages.
 * An upgrade goes on to the list of cards, anything else to the purchase page. A card without a
 * type, or a modal that yields nothing, ends it without a jump.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../app/navigation';
import { useModal } from '../app/useModal';
import { isUpgrade, SelCardTypesSpecs } from '../orders/SelCardTypesSpecs';
import type { StudentCard } from './StudentCard';

/** Sells more for a card: picks a price, or what the card is to become, and opens the purchase. */
export function useRenewal() {
  const navigation = useNavigation();
  const openModal = useModal();
  return async ({ id: student_card_id, card_type, student }: StudentCard) => {
    if (!card_type) return;
    const picked = await openModal(SelCardTypesSpecs, {
      card_type,
      origin_achievement_type: 'renew',
      student_card_id,
    });
    if (!picked) return;
    if (isUpgrade(picked)) {
      return jumpPage(navigation, 'sel_all_card_list', {
        student,
        selected_card_type_ids: [],
        is_upgrade_card: true,
        ...picked,
      });
    }
    // The picked fields come first here, so the flag and the student win over fields of the same
    // name. For an upgrade the picked ones win.
    jumpPage(navigation, 'buy_student_card_info', {
      ...picked,
      is_from_renew: true,
      student,
      student_id: student?.id,
    });
  };
}
