/*
 * Gathers what the buttons and the menu of a card do. Some actions open another page with the ids
 * it needs; others send a change of one property and then call the reload that the caller passed
 * in. Nothing about the card is kept here: each action takes the detail as it was when pressed.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import {
  requestStudentCardsChangeProperty,
  type StudentCardDetailInfo,
} from '../StudentCardApi/card';
import { getOrderRightsPreMoveOut } from '../StudentCardApi/moving';
import { useRenewal } from '../useRenewal';

/**
 * One property at a time: the banner and the menu each send just the one they are about.
 */
type Change = { renew_notify: boolean } | { terminated: boolean };

/** What can be done with a card. */
export function useCardActions(reload: () => void) {
  const navigation = useNavigation();
  const renew = useRenewal();

  async function change({ student_card }: StudentCardDetailInfo, to: Change) {
    await requestStudentCardsChangeProperty({ student_card_id: student_card.id, ...to });
    // Runs only after the request has succeeded; if that throws, the page keeps what it shows.
    reload();
  }

  async function moveOut({ student_card }: StudentCardDetailInfo) {
    const { id: student_card_id, student } = student_card;
    const { in_arrear_order_id } = await getOrderRightsPreMoveOut({ student_card_id });
    // Asked afresh at each press. No id, or 0, means that no debt is in the way and the transfer
    // opens; otherwise the user can only go to the order that is owed, or stay.
    if (!in_arrear_order_id) {
      return jumpPage(navigation, 'student_card_move_out', { student_card, student });
    }
    if (await ask('此课卡存在欠费，请先补交欠费再转课', { yes: '去补交' })) {
      jumpPage(navigation, 'student_order_detail', { student_order_id: in_arrear_order_id });
    }
  }

  function give({ student_card }: StudentCardDetailInfo) {
    const { id: student_card_id, card_type, student } = student_card;
    jumpPage(navigation, 'student_card_free', {
      category: card_type?.category,
      student_card_id,
      student_id: student?.id,
    });
  }

  function openMore(detail: StudentCardDetailInfo) {
    const { student_card, more_menu } = detail;
    const { id: student_card_id, card_type } = student_card;
    // Keyed by the names that more_menu can hold; the `satisfies` makes a name without an entry
    // here a type error.
    const entries = {
      renew_notify: [
        '续费提醒',
        () => jumpPage(navigation, 'send_notify_setting', { student_card_id }),
      ],
      refund_v2: [
        '办理退费',
        () => jumpPage(navigation, 'student_order_refund_card_list', { student_card_id }),
      ],
      cancel_terminate: ['取消终止', () => change(detail, { terminated: false })],
      change_card_type: [
        '修改课卡类型',
        () =>
          jumpPage(navigation, 'sel_all_card_list', {
            change_student_card_id: student_card_id,
            change_card_type_category: card_type?.category,
          }),
      ],
      enable_renew_prompt: ['恢复此课卡的待续费提醒', () => change(detail, { renew_notify: true })],
      terminate: [
        '终止课卡',
        async () => {
          const question = '终止后课卡不可用，并同时给学员办理退班，确认终止此课卡？';
          if (await ask(question)) await change(detail, { terminated: true });
        },
      ],
    } satisfies Record<(typeof more_menu)[number], [string, () => unknown]>;
    // The menu follows the order of entries, not that of more_menu. Without a more_menu nothing is
    // offered.
    const offered = Object.entries(entries).filter(([key]) =>
      more_menu?.includes(key as (typeof more_menu)[number]),
    );
    // The labels become the keys of the object, so two entries with the same label would melt into
    // one.
    return chooseAction(Object.fromEntries(offered.map(([, entry]) => entry)));
  }

  return {
    change,
    renew: ({ student_card }: StudentCardDetailInfo) => renew(student_card),
    moveOut,
    give,
    openMore,
  };
}
