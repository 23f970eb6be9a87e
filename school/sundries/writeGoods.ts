import { difference, isEqual, pull, uniq } from 'es-toolkit';
import type { SundryAttribute, SundryAttributeValue } from '../../src/sundries/Sundry';
import type { SentAttribute, SentSundry } from '../../src/sundries/SundryApi';
import type { SundryInstance } from '../books/Books';
import { stockOf, waitingFor } from '../books/goods';
import { checkFen } from '../books/sums';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { School } from '../School';
import { type GoodsRecord, instancesOf } from './Goods';

/** Nobody may lose sight of these: some are in stock, or a student has still to get some. */
export const isHeld = (school: School, instance: SundryInstance) =>
  !!stockOf(school, instance) || !!waitingFor(school, instance);

/** Some order says that it was this one. */
export const isSold = ({ orders }: School, instance: SundryInstance) =>
  orders.some(({ sundries }) => sundries?.items.some((one) => one.instance === instance));

function checkTitles(kind: string, titles: string[], most: number) {
  if (!titles.every((title) => title && title.length <= most)) throw new Refusal(`${kind}不正确`);
  if (!isEqual(uniq(titles), titles)) throw new Refusal(`${kind}不能重复`);
}

function check({ title, unit, unit_amount, sundry_attributes = [] }: SentSundry) {
  if (!title.trim() || !unit.trim()) throw new Refusal('请填写杂费名字和单位');
  checkFen(unit_amount);
  if (unit_amount < 0) throw new Refusal('单价不正确');
  if (sundry_attributes.length > 2) throw new Refusal('最多添加两个规格属性');
  for (const { title, sundry_attribute_values: values = [] } of sundry_attributes) {
    checkTitles('规格属性名称', [title], 10);
    if (!values.length || values.length > 25) throw new Refusal('请添加1至25个规格值');
    checkTitles(
      '规格值',
      values.map((one) => one.title),
      7,
    );
  }
}

/** Every value of the first attribute with every one of the second. */
const combined = (attributes: SundryAttribute[]) =>
  attributes.reduce<SundryAttributeValue[][]>(
    (rows, { sundry_attribute_values: values }) =>
      rows.flatMap((row) => values.map((value) => [...row, value])),
    [[]],
  );

/** What stays keeps its id. */
function attributesFrom(school: School, goods: GoodsRecord, sent: SentAttribute[] = []) {
  const known = goods.attributes.flatMap((one) => [one, ...one.sundry_attribute_values]);
  const idOf = ({ id }: { id?: number }) =>
    known.some((one) => one.id === id) ? id! : nextId(school, 'goods');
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

/** Makes goods what a form says. Values that stay keep their stock; none may be lost with the others. */
export function writeGoods(school: School, goods: GoodsRecord, sent: SentSundry) {
  check(sent);
  const { org_id } = goods;
  const { title, unit, unit_amount, note, sundry_category_id } = sent;
  const category = school.sundryCategories.find(
    (one) => one.org_id === org_id && one.id === sundry_category_id,
  );
  if (sundry_category_id && !category) throw new Refusal('分类不存在或已删除');

  const attributes = attributesFrom(school, goods, sent.sundry_attributes);
  const instances = combined(attributes).map((values) => {
    const key = values.map(({ id }) => id).join('_');
    const specs = values.map((value) => value.title).join(',') || undefined;
    return { key, specs, found: goods.instances.get(key) };
  });
  const lost = difference(
    instancesOf(goods),
    instances.flatMap(({ found }) => found ?? []),
  );
  const held = lost.find((one) => isHeld(school, one));
  if (held) throw new Refusal(`「${nameOf(held)}」还有库存或待领取，不能移除`);

  const renamed = instances.find(
    ({ found, specs }) => found && found.specs !== specs && isSold(school, found),
  );
  if (renamed) throw new Refusal(`「${nameOf(renamed.found!)}」已有订单，不能修改`);

  pull(school.sundries, lost);
  Object.assign(goods, { title, unit, unit_amount, note, category, attributes });
  goods.instances = new Map(
    instances.map(({ key, specs, found }) => {
      const now = { title, specs, unit, unit_amount };
      if (found) return [key, Object.assign(found, now)];
      const added = { id: nextId(school, 'sundries'), org_id, ...now };
      school.sundries.push(added);
      return [key, added];
    }),
  );
  return goods;
}

const nameOf = ({ title, specs }: SundryInstance) => (specs ? `${title}(${specs})` : title);

export function addGoods(school: School, org_id: number, sent: SentSundry) {
  const { title, unit, unit_amount } = sent;
  const empty = { org_id, title, unit, unit_amount, attributes: [], instances: new Map() };
  const goods = writeGoods(school, { id: nextId(school, 'goods'), ...empty }, sent);
  school.goods.push(goods);
  return goods;
}
