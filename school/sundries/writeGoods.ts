/*
 * Creates and changes goods together with their kinds, one for each combination of attribute
 * values. writeGoods first works out what the form would leave and refuses if stock or orders
 * would suffer; it writes after that, so a refusal changes nothing. A kind is recognised by the
 * ids of its values, which therefore stay the same from form to form. addGoods takes the same path
 * with an empty record.
 */
import { difference, isEqual, pull, uniq } from 'es-toolkit';
import { goodsName } from '../../src/sundries/goodsText';
import type { SundryAttribute, SundryAttributeValue } from '../../src/sundries/Sundry';
import type { SentAttribute, SentSundry } from '../../src/sundries/SundryApi';
import type { SundryInstance } from '../books/Books';
import { isCounted, stockOf, waitingFor } from '../books/goods';
import { checkFen } from '../books/sums';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { School } from '../School';
import { type GoodsRecord, instancesOf } from './Goods';

/** Nobody may lose sight of these: some are in stock, or a student has still to get some. */
export const isHeld = (school: School, instance: SundryInstance) =>
  (isCounted(school, [instance]) && !!stockOf(school, instance)) || !!waitingFor(school, instance);

/** Some order says that it was this one. */
export const isSold = ({ orders }: School, instance: SundryInstance) =>
  orders.some(({ sundries }) => sundries?.items.some((one) => one.instance === instance));

function checkTitles(kind: string, titles: string[], most: number) {
  if (!titles.every((title) => title && title.length <= most)) throw new Refusal(`${kind}不正确`);
  // uniq keeps the first of equal titles, so a repeated one makes the two lists differ.
  if (!isEqual(uniq(titles), titles)) throw new Refusal(`${kind}不能重复`);
}

function check({ title, unit, unit_amount, sundry_attributes = [] }: SentSundry) {
  if (!title.trim() || !unit.trim()) throw new Refusal('请填写杂费名字和单位');
  checkFen(unit_amount);
  if (unit_amount < 0) throw new Refusal('单价不正确');
  if (sundry_attributes.length > 2) throw new Refusal('最多添加两个规格属性');
  for (const { title, sundry_attribute_values: values = [] } of sundry_attributes) {
    checkTitles('规格属性名称', [title], 10);
    // With two attributes at most, this limits goods to 25 x 25 = 625 kinds.
    if (!values.length || values.length > 25) throw new Refusal('请添加1至25个规格值');
    checkTitles(
      '规格值',
      values.map((one) => one.title),
      7,
    );
  }
}

/** What stays keeps its id. */
function attributesFrom(goods: GoodsRecord, sent: SentAttribute[] = [], newId: () => number) {
  // Attributes and values are looked up in one list, so their ids must not overlap. A sent id that
  // isn't in it is replaced by a new one.
  const known = goods.attributes.flatMap((one) => [one, ...one.sundry_attribute_values]);
  const idOf = ({ id }: { id?: number }) => known.find((one) => one.id === id)?.id ?? newId();
  return sent.map(
    (one): SundryAttribute => ({
      id: idOf(one),
      title: one.title,
      sundry_attribute_values: (one.sundry_attribute_values ?? []).map((value) => ({
        id: idOf(value),
        title: value.title,
      })),
    }),
  );
}

/** Every value of the first attribute with every one of the second, and what there is of it already. */
const kindsOf = (goods: GoodsRecord, attributes: SundryAttribute[]) =>
  attributes
    .reduce<SundryAttributeValue[][]>(
      (rows, { sundry_attribute_values: values }) =>
        rows.flatMap((row) => values.map((value) => [...row, value])),
      [[]],
    )
    .map((values) => {
      // With 红 2, 蓝 3, S 5 and M 6 the keys are 2_5, 2_6, 3_5 and 3_6, so 红 can be renamed and
      // keep its kinds. The order of the attributes is part of the key. Without attributes the one
      // empty row gives a single kind without specs.
      const key = values.map(({ id }) => id).join('_');
      const specs = values.map(({ title }) => title).join(',') || undefined;
      return { key, specs, found: goods.instances.get(key) };
    });

/** Refuses to lose stock, and to change what somebody has bought. */
function lostAmong(school: School, goods: GoodsRecord, kinds: ReturnType<typeof kindsOf>) {
  const kept = kinds.flatMap(({ found }) => found ?? []);
  // Compared as objects: whatever is in the map now and isn't met by a key of the form.
  const lost = difference(instancesOf(goods), kept);
  const held = lost.find((one) => isHeld(school, one));
  if (held) throw new Refusal(`「${nameOf(held)}」还有库存或待领取，不能移除`);
  // Orders point at the kind itself, so new specs would change what they say was bought. A new
  // title or price passes.
  const renamed = kinds.find(
    ({ found, specs }) => found && found.specs !== specs && isSold(school, found),
  );
  if (renamed) throw new Refusal(`「${nameOf(renamed.found!)}」已有订单，不能修改`);
  return lost;
}

/** Makes goods what a form says. Values that stay keep their stock; none may be lost with the others. */
export function writeGoods(school: School, goods: GoodsRecord, sent: SentSundry) {
  check(sent);
  const { org_id } = goods;
  const { title, unit, unit_amount, note, sundry_category_id, sundry_attributes } = sent;
  const category = school.sundryCategories.find(
    (one) => one.org_id === org_id && one.id === sundry_category_id,
  );
  if (sundry_category_id && !category) throw new Refusal('分类不存在或已删除');
  // A trial run in which each new value has the id 0. Its keys meet no kind in the map as long as
  // no real id is 0.
  const wanted = attributesFrom(goods, sundry_attributes, () => 0); // ids are given to what is let in
  const lost = lostAmong(school, goods, kindsOf(goods, wanted));
  if (unit !== goods.unit && instancesOf(goods).some((one) => isSold(school, one))) {
    throw new Refusal('已有订单，不能修改单位'); // or whoever bought a book has bought a set
  }
  // The first write, after the last refusal. Orders may go on pointing at a kind that is removed
  // here.
  pull(school.sundries, lost);

  // nextId has to give another number at each call, since new attributes are in no list yet.
  const attributes = attributesFrom(goods, sundry_attributes, () => nextId(school, 'goods'));
  const instances = new Map(
    kindsOf(goods, attributes).map(({ key, specs, found }) => {
      const now = { title, specs, unit, unit_amount };
      // The same object is kept and changed, because orders refer to it: isSold would no longer
      // recognise a copy.
      if (found) return [key, Object.assign(found, now)];
      const added = { id: nextId(school, 'sundries'), org_id, ...now };
      school.sundries.push(added);
      return [key, added];
    }),
  );
  return Object.assign(goods, { title, unit, unit_amount, note, category, attributes, instances });
}

const nameOf = ({ title, specs }: SundryInstance) => goodsName(title, specs);

export function addGoods(school: School, org_id: number, sent: SentSundry) {
  const { title, unit, unit_amount } = sent;
  // It has no kinds yet and the unit that was sent, so neither lost goods nor a changed unit can
  // be a reason to refuse.
  const empty = { id: 0, org_id, title, unit, unit_amount, attributes: [], instances: new Map() };
  const goods = writeGoods(school, empty, sent);
  // Numbered and listed after writeGoods, so a refused form leaves no half-made goods behind.
  goods.id = nextId(school, 'goods');
  school.goods.push(goods);
  return goods;
}
