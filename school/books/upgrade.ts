import { Refusal } from '../common/routes';
import type { CardRecord, CardTypeRecord, School } from '../School';
import type { OrderRecord } from './Books';
import { openCards } from './cards';

/** Why a card can't become one of another type, if so: everything of one type is on one card. */
export function objectionToUpgrade(school: School, card: CardRecord, card_type: CardTypeRecord) {
  const { student, org_id } = card;
  if (card.card_type.category !== card_type.category) return '只能换成同类课卡';
  const isThere = openCards(school, student).some(
    (one) => one !== card && one.card_type === card_type && one.org_id === org_id,
  );
  if (isThere) return `${student.name}已有「${card_type.name}」，请直接续费`;
}

export function changeCardType(school: School, card: CardRecord, card_type: CardTypeRecord) {
  const objection = objectionToUpgrade(school, card, card_type);
  if (objection) throw new Refusal(objection);
  card.card_type = card_type;
}

/** A card that was bought for as one of another type becomes one of that type. */
export function upgradeCards(school: School, { cards }: Pick<OrderRecord, 'cards'>) {
  for (const item of cards) {
    const { card, card_type } = item;
    if (!card || card.card_type === card_type) continue;
    if (objectionToUpgrade(school, card, card_type))
      item.card = undefined; // there is one since
    else {
      item.upgrades = card.card_type;
      card.card_type = card_type;
    }
  }
}

/** Gives upgraded cards their old type back, unless the student has got another card of it since. */
export function downgradeCards(school: School, { cards }: Pick<OrderRecord, 'cards'>) {
  for (const { card, upgrades } of cards) {
    if (card && upgrades && !objectionToUpgrade(school, card, upgrades)) card.card_type = upgrades;
  }
}
