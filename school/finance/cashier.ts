/*
 * Runs the one code with which an org collects any payment. The settings decide which details a
 * payer is asked for, codeReply links to a page built from them, and pressing its button places an
 * order and pays it at once. Showing the code, changing its fields and paying each check first
 * that the org can take money online.
 */
import { mapValues } from 'es-toolkit';
import { QXPriceYuanDecimal } from '../../src/common/DecimalUtils/QXPriceYuanDecimal';
import { yuanOf } from '../../src/common/DecimalUtils/yuanOf';
import type * as Api from '../../src/org/OrgApi/cashier';
import type { CollectionCode, PayerField } from '../../src/org/OrgApi/cashier';
import { pay, placeOrder } from '../books/enrol';
import { checkOnline } from '../books/money';
import { now } from '../common/clock';
import { stocks } from '../common/family';
import { mobileOf } from '../common/people';
import { answer, Refusal, type Routes, writtenBy } from '../common/routes';
import { tellOfOrder } from '../orders/orderNews';
import type { Org, School } from '../School';
import { linkOf, type WebPage } from '../web/webPages';

declare module '../School' {
  interface Org {
    /** What those who pay by its one code for everything are asked for besides their name. */
    payer_fields?: Partial<Record<PayerField, boolean>>;
  }
}

/**
 * The labels are more than display: they are the keys under which the page hands back what was
 * written, so no two may be alike. Their order is that of the inputs.
 */
const FIELDS: Record<PayerField, string> = {
  student_name: '学员姓名',
  student_mobile: '手机号',
  description: '购买描述',
  address: '地址',
  birthday: '生日',
  age: '年龄',
  sex: '性别',
  school: '学校',
  grade: '年级',
};

/**
 * Later entries win. Mobile and description are on until the org turns them off, but the name
 * comes last and can't be turned off. With description and student_name both stored as false, only
 * description ends up off.
 */
const fieldsOf = ({ payer_fields }: Org) => ({
  student_mobile: true,
  description: true,
  ...payer_fields,
  student_name: true,
});

/** Where the code leads. Who pays there tells what for; the staff find out who gets it. */
function payPage(school: School, org: Org): WebPage {
  const asked = fieldsOf(org);
  const names = Object.entries(FIELDS).flatMap(([key, name]) =>
    asked[key as PayerField] ? name : [],
  );
  return {
    title: `付款给${org.name}`,
    lines: ['支持支付宝、微信付款。'],
    writes: Object.fromEntries([...names, '金额'].map((name) => [name, ''])),
    notes: [FIELDS.description],
    buttons: {
      付款(written) {
        // Checked again on payment, since the org's ways to pay may have changed after the page
        // was made.
        checkOnline(school, org.id, 'merchant');
        // Every field shown is required, and the first empty one is named. The amount isn't among
        // these names and is tested further down.
        const missing = names.find((name) => !written[name]?.trim());
        if (missing) throw new Refusal(`请填写${missing}`);
        const told = (key: PayerField) => written[FIELDS[key]]?.trim();
        // Looked at only if it was asked for; otherwise there is no number to check.
        const mobile = asked.student_mobile ? mobileOf(told('student_mobile')) : undefined;
        // Written in yuan and kept in fen: 12.5 becomes 1250.
        const amount = new QXPriceYuanDecimal(written.金额?.trim()).toFenNumber();
        // Put as a negated range so that NaN, which fails both comparisons, is refused as well.
        // The upper bound is 100 million yuan, itself excluded.
        if (!(amount > 0 && amount < 10 ** 10)) throw new Refusal('请填写金额');
        const name = told('description') || '扫码付款';
        // Order and payment share this one object, and so the same moment.
        const act = { time: now() };
        const other = { type: 'open' as const, name, origin_amount: amount };
        const order = placeOrder(school, org.id, undefined, { cards: [], other }, act);
        // Kept on the order before tellOfOrder runs, so the payer's details are there when the
        // staff are told.
        order.sale = {
          about: {
            name: told('student_name'),
            mobile,
            address: told('address'),
            birthday: told('birthday'),
            age: told('age'),
            sex: told('sex'),
            school: told('school'),
            grade: told('grade'),
          },
        };
        pay(school, order, { way: 'qrcode', amount }, act);
        tellOfOrder(school, order, amount);
        return `付款成功：¥${yuanOf(amount)}`;
      },
    },
  };
}

/**
 * The key of the link contains the org's id, so each org has a page of its own.
 */
function codeReply(school: School, org: Org, request: Request): CollectionCode {
  checkOnline(school, org.id, 'merchant');
  return {
    qr_code_url: linkOf(request, school, `payment to ${org.id}`, () => payPage(school, org)),
    unified_collection_code_setting: { cells: fieldsOf(org) },
  };
}

export const cashierRoutes: Routes = {
  ...writtenBy(stocks, {
    'GET /org/unified_collection_code_setting': answer<typeof Api.getUnifiedCollectionCodeSetting>(
      (school, _, { org }, request) => codeReply(school, org, request),
    ),
    'POST /org/unified_collection_code_setting/edit.json': answer<
      typeof Api.requestUpdateUnifiedCollectionCodeSetting
    >((school, { cells }, { org }, request) => {
      checkOnline(school, org.id, 'merchant');
      // hasOwn looks at the table's own keys only, so an inherited name such as "toString" isn't
      // taken for a field.
      const isKnown = Object.keys(cells).every((key) => Object.hasOwn(FIELDS, key));
      if (!isKnown) throw new Refusal('没有此信息项');
      // Merged over what is stored, so fields that aren't sent keep their setting. Sending only
      // age as 1 stores true for age and changes nothing else.
      org.payer_fields = { ...org.payer_fields, ...mapValues(cells, Boolean) };
      return codeReply(school, org, request);
    }),
  }),
  'GET /workbench/org_tovrel_account': answer<typeof Api.getWorkbenchTovrelAccount>(
    (_school, _, { org: { pay_ways = [] } }) => ({
      tovrel_account_opened: pay_ways.length > 0,
      merchant_open: pay_ways.includes('merchant'),
      wechat_pay_open: pay_ways.includes('wechat'),
      org_store_pay: pay_ways.includes('wechat'),
      pos_pay: pay_ways.includes('pos'),
    }),
  ),
};
