/*
 * Answers the staff's requests about an org's small website: the main page with visit counts and
 * goods on sale, a preview code, the settings, the top pictures and the moments shown there. What
 * is chosen for the site sits on the org itself, while visits of all orgs share `siteVisits`,
 * which the simulated parent adds to and the main page counts. There is no separate list of
 * published moments: one is on the site as long as its `visual_range` is 'all', so taking it off
 * means changing that field.
 */
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/parent/website/MicroWebsiteApi';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { keptAttachments } from '../common/attachments';
import { administers, setsUp, settings } from '../common/family';
import { heldBy } from '../common/find';
import { qrPicture } from '../common/qrPicture';
import { answer, Refusal, type Routes } from '../common/routes';
import { momentRow } from '../growth/moments';
import { findMoment, pageBefore } from '../growth/records';
import type { Others } from '../others';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { pictureKey } from '../sample/files';
import { goodsIn } from '../sundries/catalogue';
import { linkOf, type WebPage } from '../web/webPages';
import { cardGoodsOf } from './cardGoods';

declare module '../School' {
  interface School {
    /** Who has looked at a school's small website. */
    siteVisits: (Act & { org_id: number })[];
  }
  interface Org {
    /** The pictures at the top of its small website, by their keys. */
    site_pictures?: string[];
    /**
     * Absent until something is saved, so read it through `settingOf`, which fills in the
     * defaults.
     */
    site_setting?: Api.MicroWebsiteSetting;
  }
}

const MOST_PICTURES = 6;

/** What anybody may see, besides parents. */
const shownMoments = (school: School, org: Org) => {
  // Only these two kinds can appear; a moment of another kind, such as `student_activity`, stays
  // out even when its range is 'all'.
  const { teacher_review, student_works } = school.moments;
  return [...teacher_review, ...student_works]
    .filter(heldBy(school, org))
    .filter(({ visual_range }) => visual_range === 'all');
};

/**
 * The defaults come first, so that stored values win over them.
 */
const settingOf = ({ site_setting }: Org): Api.MicroWebsiteSetting => ({
  mini_student_show_org_micro_website: false,
  pay_use_wallet: false,
  ...site_setting,
});

/** Where an org asks for payments in WeChat. */
const payForm = (org: Org) => (): WebPage =>
  org.pay_ways?.includes('wechat')
    ? { title: '微信支付', lines: ['已开通，可以在线售卖了。'] }
    : {
        title: '开通微信支付',
        lines: [`机构：${org.name}`, '提交后即可在微官网售卖课卡和杂费。'],
        buttons: {
          // Makes a new list, since `pay_ways` may be undefined. The page is chosen when the
          // function from `payForm` is called, so a call after this one gives the page that says
          // payments are open.
          提交: () => {
            org.pay_ways = [...(org.pay_ways ?? []), 'wechat'];
          },
        },
      };

/**
 * A count of 3 with '种课卡' gives 已上架3种课卡; 0 is falsy and gives the text for an empty shop.
 */
const countText = (count: number, unit: string) =>
  count ? `已上架${count}${unit}` : '还没有上架商品';

/** Somebody who was given the address. */
export const readersOfSite: Others = (school, org_id) => {
  const org = school.orgs.find(({ id }) => id === org_id);
  if (!org) return [];
  return [
    {
      to: '一位家长',
      text: `收到${org.name}的微官网`,
      about: { pageName: 'micro_website' },
      answers: {
        访问: () => {
          school.siteVisits.push({ ...actOf(), org_id });
        },
      },
    },
  ];
};

/** In a week, by day: today is the last one. */
const VISITS = [4, 6, 3, 5, 8, 7, 2];

export function sampleWebsite(school: School, org: Org) {
  for (const [place, count] of VISITS.entries()) {
    // With seven counts the first place gives 0 + 1 - 7 = -6 and the last gives 6 + 1 - 7 = 0,
    // which is today.
    const time = timeOf(place + 1 - VISITS.length, '00:00');
    for (let n = 0; n < count; n++) school.siteVisits.push({ org_id: org.id, time: time + n });
  }
  org.site_pictures = [pictureKey('castle'), pictureKey('pencils')];
  org.site_setting = { mini_student_show_org_micro_website: true };
  const { teacher_review, student_works } = school.moments;
  // The moments must be in the school before this runs, because their records are changed in
  // place. Those without attachments keep the range they have.
  const pictured = [...teacher_review, ...student_works].filter(
    (one) => one.org_id === org.id && one.attachments.length,
  );
  for (const one of pictured) one.visual_range = 'all';
}

export const websiteRoutes: Routes = {
  'GET /org_micro_website/main_page': answer<typeof Api.getOrgMicroWebsiteMainPage>(
    (school, _params, caller, request) => {
      const { org } = caller;
      const mayChange = setsUp(school, caller);
      const visits = school.siteVisits.filter(heldBy(school, org));
      // Counts from the start of the calendar day or week, not over the last 24 hours or seven
      // days. On the first day of a week both counts are therefore equal.
      const since = (unit: 'day' | 'week') =>
        visits.filter(({ time }) => time >= dayjs().startOf(unit).unix()).length;
      // The flags and the texts below use the same filtered lists, so a shop with goods that are
      // all off sale is reported as empty in both.
      const cards = cardGoodsOf(school, org.id).filter(({ saleable }) => saleable);
      const sundries = goodsIn(school, org).filter(({ on_sale }) => on_sale);
      // Two rights decide what is filled in: `setsUp` for editing and the payment link,
      // `administers` for the pictures. Whoever lacks one gets undefined there and still receives
      // the rest of the page.
      return {
        read_only: !mayChange,
        today_visit_count: since('day'),
        week_visit_count: since('week'),
        org_micro_website: administers(school, caller)
          ? { head_attachments: keptAttachments(org.site_pictures?.map((image) => ({ image }))) }
          : undefined,
        moment_count: shownMoments(school, org).length,
        org_micro_website_desc: '看课程、看作品、预约试听',
        card_sales: cards.length > 0,
        card_store_desc: countText(cards.length, '种课卡'),
        sundry_sales: sundries.length > 0,
        sundry_store_desc: countText(sundries.length, '种杂费'),
        view_config: { show_sundry_store: true },
        trial_lesson_appointment_guide: org.trial_guide?.text,
        trial_lesson_appointment_count: school.trialWishes.filter(heldBy(school, org)).length,
        wechat_pay_open: !!org.pay_ways?.includes('wechat'),
        wechat_pay_apply_url: mayChange
          ? linkOf(request, school, `WeChat Pay of ${org.id}`, payForm(org))
          : undefined,
        shareWXMini: {
          title: `${org.name}微官网`,
          path: `pages/website/website?org_id=${org.id}`,
          userName: 'gh_tovrel',
        },
      };
    },
  ),
  'GET /org_micro_website/preview/qrcode': answer<typeof Api.getMicroWebsitePreViewQrCode>(
    (_, { org_id }) => qrPicture(`https://mini.example/website/${org_id}`),
  ),
  ...settings({
    'GET /org_micro_website/setting': answer<typeof Api.getOrgMicroWebsiteSetting>(
      (_school, _params, { org }) => settingOf(org),
    ),
    'POST /org_micro_website/setting/update.json': answer<typeof Api.updateOrgMicroWebsiteSetting>(
      (_school, change, { org }) => {
        // A change may hold just some of the fields: sending only `pay_use_wallet` leaves the
        // other one as it was stored.
        org.site_setting = { ...settingOf(org), ...change };
        return settingOf(org);
      },
    ),
    'POST /org_micro_website/head_attachments/update.json': answer<
      typeof Api.updateOrgMicroWebsiteHeaderImages
    >((school, { head_attachments }, { org }) => {
      // The keys replace the whole list, and an empty list clears it. Both checks come before the
      // assignment, so a refused request leaves the old pictures in place.
      const keys = head_attachments.map(({ image }) => image);
      if (keys.length > MOST_PICTURES) throw new Refusal(`最多上传${MOST_PICTURES}张图片`);
      // One unknown key is enough to refuse all of them.
      if (!keys.every((key) => school.files.has(key))) throw new Refusal('图片不存在或已删除', 404);
      org.site_pictures = keys;
    }),
    'GET /org_micro_website/moments/info': answer<typeof Api.getOrgMicroWebsiteMomentsInfo>(
      (school, { cpp, cursor }, caller) => ({
        moments: pageBefore(shownMoments(school, caller.org), {
          cpp,
          cursor: cursor ? Number(cursor) : undefined,
        }).map((one) => momentRow(school, one, caller)),
      }),
    ),
    'POST /org_micro_website/moments/cancel_show.json': answer<
      typeof Api.cancelShowOrgMicroWebsiteMoment
    >((school, { moment_id, moment_type }, { org }) => {
      // The moment itself stays; with this range `shownMoments` no longer picks it.
      findMoment(school, org, moment_type, moment_id).visual_range = 'org';
    }),
  }),
};
