/*
 * Shows how cards, card types and a subtotal look, and lets one card type be pressed to pick a
 * price. That press is the only path with a result: it opens a modal, waits for it, and reports
 * the pick in a toast. Nothing picked is stored, so the screen looks the same afterwards.
 */
import { toast } from '../app/NativeUtils/feedback';
import { useModal } from '../app/useModal';
import type { CardType } from '../cards/CardType';
import { CardTypeCell } from '../cards/SelectStudentCardListCell/CardTypeCell';
import { StudentCardCell } from '../cards/SelectStudentCardListCell/StudentCardCell';
import { AboveRows } from '../common/controls/AboveRows';
import { ArrowLink } from '../common/controls/ArrowLink';
import { Card } from '../common/controls/Card';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';
import { isUpgrade, SelCardTypesSpecs } from '../orders/SelCardTypesSpecs';
import { Subtotal } from '../orders/Subtotal';

/**
 * Shared by the first student card, the card type cell and the price modal, so a change here shows
 * in all three. The second student card has its own type with only the fields it needs.
 */
const card_type: CardType = {
  id: 1,
  name: '少儿编程年卡',
  category: 'class_hour',
  shared: true,
  ignore_renew_notify: true,
  avl_orgs_name: '徐汇校区、静安校区',
  avl_courses_name: '少儿编程',
  specs_name: '10课时、24课时（有效期180天）',
};

/**
 * The subtotal is given both prices ready made, and they agree with this: 85 percent of 96,000 is
 * 81,600. The const assertion keeps the type as the literal 'percent' and not any string.
 */
const discount = { type: 'percent', value: 85 } as const;

export function Cards() {
  const openModal = useModal();
  // Closing the modal without a pick gives a falsy result and no toast. An upgrade is told apart
  // first, because only the other kind of pick is read for its spec and price.
  const pickPrice = async () => {
    const picked = await openModal(SelCardTypesSpecs, { card_type, student_card_id: 1 });
    if (picked) toast(isUpgrade(picked) ? '升级课卡' : `¥${picked.spec.price?.inputText}`);
  };
  return (
    <>
      <StudentCardCell
        item={{
          id: 1,
          card_type,
          card_remain: '剩余18.5课时',
          in_progress_class: 'Python编程进阶2班、周日集训班',
        }}
        onPress={() => toast('续费')}
      />
      <StudentCardCell
        item={{
          id: 2,
          card_type: { id: 2, name: '通用储值卡', category: 'fee' },
          card_remain: '剩余1286.5元（含赠送200元，其中86.5元冻结中）',
        }}
      />
      <Card onPress={pickPrice}>
        <CardTypeCell item={card_type} />
      </Card>
      <Card
        title="杂费"
        right={<ArrowLink title="领取/退领记录" onPress={() => toast('记录')} />}
      />
      <Rows>
        <AboveRows>
          <Subtotal exact prices={{ origin: 96_000, amount: 81_600, discount }} />
        </AboveRows>
        <ListRow title="1笔退款" onPress={() => toast('退款')} />
      </Rows>
    </>
  );
}
