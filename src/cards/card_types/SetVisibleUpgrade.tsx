/*
 * Puts the card types that can be upgraded to into the shared tick sheet, with the `selected` ones
 * ticked at first, and sends the ticked ids.
 */
import { View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { type CardTypeUpgrade, requestCardTypeVisibleUpgrade } from '../CardTypeApi';
import { VisibleSheet } from './VisibleSheet';

interface Props extends Closable<true> {
  /**
   * The card type being renewed, not one of the targets.
   */
  card_type_id: number;
  card_types: CardTypeUpgrade[];
}

/** What parents can change the card to when they renew. Answers when that has been changed. */
export const SetVisibleUpgrade = ({ card_type_id, card_types, close }: Props) => (
  <VisibleSheet
    title="选择可升级的课卡"
    rows={card_types}
    isVisible={({ selected }) => selected}
    renderItem={({ name, specs_name }) => (
      <View>
        <Text style={text.name}>{name}</Text>
        {!!specs_name && <Text style={text.small}>收费标准:{specs_name}</Text>}
      </View>
    )}
    save={async (visible_upgrade_card_type_ids) => {
      // Sends the full set of ticks, not the changes, so unticking all of them sends an empty
      // array. The sheet closes only once this has succeeded.
      await requestCardTypeVisibleUpgrade({ card_type_id, visible_upgrade_card_type_ids });
      close(true);
    }}
  />
);
