/*
 * Loads the prices of a card type into a bottom sheet and closes with the one that is tapped. A
 * normal row answers with the props that the sheet was opened with, the rights from the response
 * and the price as itemSpecOf converts it. A row marked as an upgrade answers with the current
 * card instead, so callers have to ask isUpgrade before they read `spec`.
 */
import ArrowBigUpDash from 'lucide-react-native/icons/arrow-big-up-dash';
import { StyleSheet, View } from 'react-native';
import { icon, text } from '../app/look';
import { Text } from '../app/Text';
import type { Closable } from '../app/useModal';
import type { CardType } from '../cards/CardType';
import { type OfferedSpec, requestCardTypesSpecs, type SpecRights } from '../cards/CardTypeApi';
import { Row } from '../common/controls/Row';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { useModalData } from '../common/sheet/useModalData';
import { itemSpecOf } from './OrderSpecUtils/itemSpecOf';
import type { OrderCardItem, OrderItemSpec } from './OrderSpecUtils/OrderCardItem';

interface Buying {
  card_type: Pick<CardType, 'id' | 'name' | 'category'>;
  origin_achievement_type?: OrderCardItem['origin_achievement_type'];
  /** The card that it is for; none for a new one. */
  student_card_id?: number;
}

/** A price to buy for: what the editor of a purchase is opened with. */
export interface SpecSelection extends Buying, SpecRights {
  spec: OrderItemSpec;
}
/** Instead, the card is to become one of another type, which is still to be picked. */
export interface UpgradeSelection {
  will_upgrade_card_type: Buying['card_type'];
  upgrade_student_card_id?: number;
}

type Props = Buying & Closable<SpecSelection | UpgradeSelection>;

/**
 * Tests for the key, not its value, so a SpecSelection must never carry `will_upgrade_card_type`,
 * not even as undefined.
 */
export const isUpgrade = (
  selection: SpecSelection | UpgradeSelection,
): selection is UpgradeSelection => 'will_upgrade_card_type' in selection;

/** Picks one of the prices of a card type. */
export function SelCardTypesSpecs({ close, ...buying }: Props) {
  const { card_type, student_card_id } = buying;
  // An id of 0 is sent as undefined, just like a missing one: the prices are then asked for a new
  // card.
  const data = useModalData(() =>
    requestCardTypesSpecs({
      card_type_id: card_type.id,
      student_card_id: student_card_id || undefined,
    }),
  );
  if (!data) return null;

  const { specs, can_change_discount, can_custom, show_add_free } = data;
  // The rights belong to the whole response, so they are the same whichever price is chosen. An
  // upgrade drops them, along with `origin_achievement_type`, as no price has been picked yet.
  const choose = (offered: OfferedSpec) =>
    offered.is_upgrade
      ? close({ will_upgrade_card_type: card_type, upgrade_student_card_id: student_card_id })
      : close({
          ...buying,
          can_change_discount,
          can_custom,
          show_add_free,
          spec: itemSpecOf(offered, card_type.category),
        });
  return (
    <CommonBottomSheet
      title="选择收费标准"
      dataSource={specs ?? []}
      renderItem={(spec) => <SpecRow spec={spec} onPress={() => choose(spec)} />}
    />
  );
}

/**
 * Without a name the description moves up as the title and isn't repeated below. A price of 0
 * still shows as ¥0, and only one that isn't a number is left out. The `!!` matters for the leave
 * count: a bare 0 would be rendered outside a Text, which React Native rejects.
 */
function SpecRow({ spec, onPress }: { spec: OfferedSpec; onPress: () => void }) {
  const { name, desc, free_ask_for_leave_count, price, is_upgrade } = spec;
  return (
    <Row left={is_upgrade && <ArrowBigUpDash {...icon.row} />} onPress={onPress}>
      <View style={styles.texts}>
        <Text style={text.name}>{name || desc}</Text>
        {!!name && !!desc && <Text style={text.small}>{desc}</Text>}
        {!!free_ask_for_leave_count && (
          <Text style={text.small}>{free_ask_for_leave_count}次请假次数</Text>
        )}
      </View>
      {typeof price === 'number' && <Text style={styles.price}>¥{price}</Text>}
    </Row>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 14, gap: 2 },
  price: text.dayFigure,
});
