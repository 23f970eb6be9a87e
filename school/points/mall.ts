/*
 * Keeps the goods that orgs offer for points and answers the requests to list, search, show and
 * change them. Goods of all orgs share `pointGoods`, so lists go through `goodsIn` and single
 * goods through `find`. New and edited goods pass `written`, which checks them and picks the
 * fields to store, and goods that are shown leave through `rowOf`. Each has a status of its own,
 * while `shows_mall` in the point rules is the switch for the whole mall.
 */
import { pull } from 'es-toolkit';
import type { PointsMallGoods } from '../../src/points/PointsMall';
import type * as Api from '../../src/points/PointsMallApi';
import type { SentGoods } from '../../src/points/PointsMallApi';
import { changePointRules, pointNameIn, pointRulesOf } from '../books/pointRules';
import { pointsOf } from '../books/points';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { stocks } from '../common/family';
import { find } from '../common/find';
import { nextId, page } from '../common/lists';
import { answer, Refusal, type Routes, writtenBy } from '../common/routes';
import type { Org, School } from '../School';

declare module '../School' {
  interface School {
    /** What the points malls offer. */
    pointGoods: PointGoods[];
  }
}

/**
 * The id has its plain name in the records and goes out as `reward_point_goods_id`.
 */
export interface PointGoods extends Omit<PointsMallGoods, 'reward_point_goods_id'> {
  id: number;
  org_id: number;
}

const MOST = 99_999_999;
const MOST_PICTURES = 5;

/**
 * `org_id` is taken out by name just to keep it from the reply. A new internal field would be sent
 * along unless it is taken out here as well.
 */
const rowOf = (school: School, { id, org_id, ...goods }: PointGoods): PointsMallGoods => ({
  ...goods,
  reward_point_goods_id: id,
  detail_images: sizedAttachments(school, goods.detail_images ?? []),
});

/** The newest first, of those whose name has the text in it. */
const goodsIn = ({ pointGoods }: School, { id }: Pick<Org, 'id'>, text = '') =>
  pointGoods
    .filter((one) => one.org_id === id)
    .filter(({ name }) => name.toLowerCase().includes(text.trim().toLowerCase()))
    .reverse();

/**
 * Throws at the first thing that is wrong, before its callers have stored anything. Only these
 * five fields come back, so an id, org or status in the request cannot reach the record.
 */
function written({ main_image, name, redeem_expend, description, detail_images = [] }: SentGoods) {
  if (!main_image.length) throw new Refusal('请上传商品主图');
  if (!name.trim()) throw new Refusal('请输入商品标题');
  // Nothing is converted: the string '7' is refused like 1.5 or 0, while 1 and `MOST` themselves
  // pass.
  if (!(Number.isInteger(redeem_expend) && redeem_expend >= 1 && redeem_expend <= MOST)) {
    throw new Refusal('兑换商品所需积分必须大于0');
  }
  // Five pictures pass and six are refused; a request without any counts as an empty list.
  if (detail_images.length > MOST_PICTURES) throw new Refusal(`最多上传${MOST_PICTURES}张图片`);
  return {
    main_image: keptAttachments(main_image),
    name,
    redeem_expend,
    description,
    detail_images: keptAttachments(detail_images),
  };
}

export function addPointGoods(school: School, org_id: number, sent: SentGoods) {
  const id = nextId(school, 'pointGoods');
  // New goods are on offer at once, with no further step.
  const goods: PointGoods = { ...written(sent), id, org_id, status: 'active' };
  school.pointGoods.push(goods);
  return goods;
}

export const mallRoutes: Routes = writtenBy(stocks, {
  'GET /reward_points/mall/get_goods_list': answer<typeof Api.getRewardPointsGoodsList>(
    (school, { search_key, ...paging }, { org }) => {
      // Closed rules or a hidden mall do not empty the list; the reply just says so beside it.
      const { closed, shows_mall } = pointRulesOf(school, org.id);
      return {
        reward_point_available: !closed,
        point_name: pointNameIn(school, org.id),
        display_status: !!shows_mall,
        goods_list: page(goodsIn(school, org, search_key), paging).map((one) => rowOf(school, one)),
      };
    },
  ),
  'GET /reward_points/mall/search_goods': answer<typeof Api.getOrgRewardPointsMallSearchGoods>(
    (school, { student_id, search_key }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // Goods the student cannot afford stay in the result, marked as not available. The
      // comparison is for one piece, and having exactly the price is enough: 120 points for goods
      // of 120.
      const total = pointsOf(school, student);
      return {
        point_name: pointNameIn(school, student.org_id),
        goods_list: goodsIn(school, { id: student.org_id }, search_key)
          .filter(({ status }) => status === 'active')
          .map((one) => ({
            ...rowOf(school, one),
            redeem_available: one.redeem_expend <= total,
          })),
      };
    },
  ),
  'GET /reward_points/mall/get_goods_detail': answer<typeof Api.getRewardPointsMallGoodsDetail>(
    (school, { reward_point_goods_id }, caller) => {
      const goods = find(school, caller, 'pointGoods', reward_point_goods_id);
      // The menu offers the status that the goods do not have now.
      const change = goods.status === 'active' ? 'closed' : 'active';
      return {
        goods: rowOf(school, goods),
        menu: stocks(school, caller) ? ['edit', change, 'preview', 'delete'] : ['preview'],
      };
    },
  ),
  'GET /reward_points/mall/get_goods_preview_uri': answer<
    typeof Api.getRewardPointsMallGoodsPreviewUri
  >((school, { goods_id }, caller) => {
    const { id } = find(school, caller, 'pointGoods', goods_id);
    return {
      mini_program_user_name: 'gh_tovrel',
      uri: `pages/points-mall/goods?goods_id=${id}`,
    };
  }),
  'POST /reward_points/mall/change_display_status.json': answer<
    typeof Api.changeDisplayStatusRewardPoints
  >((school, { display_status }, { org }) =>
    changePointRules(school, org.id, { shows_mall: !!display_status }),
  ),
  'POST /reward_points/mall/create_goods.json': answer<typeof Api.createRewardPointsMallGoods>(
    (school, sent, { org }) => {
      // The braces drop the returned goods, so the caller gets no record back.
      addPointGoods(school, org.id, sent);
    },
  ),
  'POST /reward_points/mall/edit_goods.json': answer<typeof Api.editRewardPointsMallGoods>(
    (school, { reward_point_goods_id, ...sent }, caller) => {
      const goods = find(school, caller, 'pointGoods', reward_point_goods_id);
      // `written` runs first, so a refusal leaves the goods untouched. Id, org and status survive
      // because it does not return them, but a description or detail pictures missing from the
      // request are cleared.
      Object.assign(goods, written(sent));
    },
  ),
  'POST /reward_points/mall/change_goods_status.json': answer<
    typeof Api.changeRewardPointsMallGoodsStatus
  >((school, { reward_point_goods_id, status }, caller) => {
    const goods = find(school, caller, 'pointGoods', reward_point_goods_id);
    // Sets the status instead of switching it, so a repeated request changes nothing.
    goods.status = status ? 'active' : 'closed';
  }),
  'POST /reward_points/mall/delete_goods.json': answer<typeof Api.deleteRewardPointsMallGoods>(
    (school, { reward_point_goods_id }, caller) => {
      // `pull` changes the array in place and compares by identity, so it needs the stored object
      // itself.
      pull(school.pointGoods, [find(school, caller, 'pointGoods', reward_point_goods_id)]);
    },
  ),
});
