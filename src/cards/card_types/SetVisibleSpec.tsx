/*
 * Puts the prices of one card type into the shared tick sheet, with the visible ones ticked at
 * first, and sends the ticked ids.
 */
import type { Closable } from '../../app/useModal';
import type { CardTypeSpec } from '../CardType';
import { requestCardTypeSpecVisible } from '../CardTypeApi';
import { SpecTexts } from './SpecTexts';
import { VisibleSheet } from './VisibleSheet';

interface Props extends Closable<true> {
  card_type_id: number;
  specs: CardTypeSpec[];
}

/** The prices that parents can renew for. Answers when they have been changed. */
export const SetVisibleSpec = ({ card_type_id, specs, close }: Props) => (
  <VisibleSheet
    title="选择可见收费标准"
    rows={specs}
    isVisible={({ visible }) => visible}
    renderItem={(spec) => <SpecTexts spec={spec} />}
    save={async (card_type_spec_ids) => {
      // Must succeed before `close`: if it throws, the sheet stays open and the opener does not
      // reload.
      await requestCardTypeSpecVisible({ card_type_id, card_type_spec_ids });
      close(true);
    }}
  />
);
