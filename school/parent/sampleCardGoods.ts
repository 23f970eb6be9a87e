/*
 * Puts a few made-up offers on sale for one org. Each offer is matched by name to a card type the
 * org already has, and its prices come from that type's specs, so the card types must exist before
 * this runs.
 */
import { specsOf } from '../cards/cardTypes';
import type { Org, School } from '../School';
import { type PictureName, pictureKey } from '../sample/files';
import { addCardGoods } from './cardGoods';

interface Offer {
  card: string;
  name: string;
  picture: PictureName;
  note: string;
  /** What a group pays of each price, if one can buy it. */
  together?: number;
  /** What somebody gets who brings a buyer. */
  ratio?: number;
}

/**
 * The two numbers have different scales: together is a share of the price, so 0.8 means 80%, while
 * ratio is a percentage, so 10 means 10%.
 */
const OFFERS: Offer[] = [
  {
    card: '书法课卡',
    name: '软笔书法入门课',
    picture: 'pencils',
    note: '从执笔和控笔开始，小班教学，材料齐全，人来就好。',
    ratio: 10,
  },
  {
    card: '创意美术课卡',
    name: '创意美术小课包：和朋友一起画城堡',
    picture: 'castle',
    note: '每次课完成一幅作品，带回家慢慢看。三人成团更优惠。',
    together: 0.8,
  },
];

/** What parents can buy without asking anybody. */
export function sampleCardGoods(school: School, org: Org) {
  for (const { card, name, picture, note, together, ratio } of OFFERS) {
    const card_type = school.cardTypes.find((one) => one.org_id === org.id && one.name === card);
    // An org without a card type of that name simply goes without the offer.
    if (!card_type) continue;
    // At most two specs are sold, without their card_type, name, visible and desc. A group price
    // is rounded to a whole number: 999 at 0.8 is 799.2 and becomes 799. Offers without together
    // or ratio leave those settings out altogether.
    addCardGoods(school, org, {
      type: 'card_type',
      card_type_id: card_type.id,
      name,
      note,
      head_attachment: [{ image: pictureKey(picture) }],
      specs: specsOf(school, card_type)
        .slice(0, 2)
        .map(({ card_type: _, name, visible, desc, ...spec }) => ({
          ...spec,
          ...(together && { group_buy_price: Math.round(spec.price * together) }),
        })),
      ...(together && {
        group_buy: true,
        group_buy_user_count: 3,
        group_buy_duration: { d: 3 },
      }),
      ...(ratio && { profit_sharing: true, profit_sharing_ratio: ratio }),
    });
  }
}
