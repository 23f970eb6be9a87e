/*
 * Lets somebody who can buy or join a group do one of the things open to them, then draws a
 * request that puts a random item on or off sale.
 */
import { othersOf } from '../../school/others';
import type { Actions, Walk } from './walk';

/** What parents buy in the mini program, alone or together. */
export const actions = ({ school, chance, pick }: Walk): Actions => ({
  '/org_store/update_goods_saleable.json': () => {
    const buyers = othersOf(school, 3).filter(
      ({ answers }) => '购买' in answers || '参加拼团' in answers,
    );
    // The answer gets its own writes back as input, or an empty object if there are none.
    const { answers, writes = {} } = pick(buyers);
    pick(Object.values(answers))(writes);
    return { goods_id: pick(school.cardGoods).id, saleable: chance(0.8) };
  },
});
