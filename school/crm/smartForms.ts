/*
 * Lets staff write forms for parents, share them by link or QR code, and see how many entries came
 * in. Records live in `school.smartForms`, and entries in `school.formEntries` point to their form
 * by reference. Reading looks a form up in the caller's org, while changing it goes through
 * `ownForm`, which also asks for ownership. What is sent for creating or updating passes through
 * `written` first, and `formRow` turns a record into what the client gets. Links and QR codes are
 * both built from `shared`, so they lead to the same page.
 */
import { countBy, orderBy, pull } from 'es-toolkit';
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type { CustomFieldDef } from '../../src/common/CustomFieldDef';
import type * as Api from '../../src/crm/CrmApi/smartForms';
import type { SmartForm, SmartFormMenuKey } from '../../src/crm/smart_forms/SmartForm';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { momentsOf } from '../books/periods';
import { keptAttachments } from '../common/attachments';
import { today } from '../common/clock';
import { administers, arranged, colleagueIn, owns } from '../common/family';
import { areAllTheirs, checkWhole, find } from '../common/find';
import { nextId, page } from '../common/lists';
import { qrPicture } from '../common/qrPicture';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import { memberRow } from '../org/staffChoices';
import { inWords } from '../resources/fields';
import type { School, Staff } from '../School';
import { addressOf, linkOf } from '../web/webPages';
import { entriesOf, formPage, sharedBy } from './formEntries';

/**
 * The act it extends holds when the form was created and by whom; an update leaves both as they
 * were.
 */
export interface SmartFormRecord extends Act {
  id: number;
  org_id: number;
  title: string;
  description: string;
  attachments: AttachmentItem[];
  default_tag: string;
  /** Follows all who fill it in; otherwise whoever has shared the form does. */
  salesman?: Staff;
  /**
   * Each has a `refer_key` once it has passed through `written`.
   */
  fields: CustomFieldDef[];
  /**
   * Left out on a new form, which counts as in effect.
   */
  expired?: boolean;
}

declare module '../School' {
  interface School {
    smartForms: SmartFormRecord[];
  }
}

/** What every form asks for. */
const ALWAYS = ['name', 'mobiles'];

/**
 * Only the first field with a key is protected. If two fields have the key 'mobiles', the first
 * can't be deleted or made optional, but the second can. A first 'name' can't be deleted either,
 * yet whether it is required may be changed.
 */
function fieldOf(one: CustomFieldDef, place: number, all: CustomFieldDef[]): CustomFieldDef {
  const isFirst = all.findIndex(({ refer_key }) => refer_key === one.refer_key) === place;
  return {
    ...inWords(one),
    undeletable: isFirst && ALWAYS.includes(one.refer_key ?? ''),
    required_changeable: !(isFirst && one.refer_key === 'mobiles'),
  };
}

/**
 * Without a salesman of its own, the form shows a text in place of a name, and `salesman` stays
 * undefined.
 */
const formRow = (form: SmartFormRecord): SmartForm => ({
  id: form.id,
  title: form.title,
  description: form.description,
  attachments: form.attachments,
  status: form.expired ? 'expired' : 'effect',
  default_tag: form.default_tag,
  default_salesman: { name: form.salesman?.name ?? '分享二维码的课程顾问' },
  salesman: form.salesman && memberRow(form.salesman),
  fields: form.fields.map(fieldOf),
  field_desc: form.fields.map(({ title }) => title).join('、'),
  create_time: form.time,
  create_user: form.by && { name: form.by.name },
});

/**
 * Colleagues who don't own the form get the sharing keys alone, and none once it has expired. An
 * owner gets 'edit', both sharing keys and 'expired' for a form in effect, but just 'edit' and
 * 'effect' for an expired one. 'delete' is added when `areAllTheirs` accepts the entries, the same
 * ones that the delete route checks again.
 */
function menuOf(school: School, caller: Caller, form: SmartFormRecord): SmartFormMenuKey[] {
  const shares: SmartFormMenuKey[] = form.expired ? [] : ['copy_url', 'addto_wechat_service'];
  if (!owns(school, caller, form)) return shares;
  const menu: SmartFormMenuKey[] = ['edit', ...shares, form.expired ? 'effect' : 'expired'];
  return areAllTheirs(caller.org, allEntriesOf(school, form)) ? [...menu, 'delete'] : menu;
}

/**
 * Takes no caller, unlike `entriesOf`, because deleting a form concerns its entries whoever they
 * belong to.
 */
const allEntriesOf = ({ formEntries }: School, form: SmartFormRecord) =>
  formEntries.filter((one) => one.form === form);

/**
 * Every route that changes an existing form gets it here, so the check of ownership comes before
 * any change.
 */
function ownForm(school: School, caller: Caller, id: number) {
  const form = find(school, caller.org, 'smartForms', id);
  checkRight(owns(school, caller, form));
  return form;
}

/** A form as it was sent. A field that is new gets its key. */
function written(school: School, { org }: Caller, sent: Api.WrittenSmartForm) {
  // Whatever is left out falls back to a default, so an update without a description, tag or
  // fields empties them rather than keeping the old ones.
  const { title, description = '', default_tag = '', attachments, fields = [] } = sent;
  if (!title) throw new Refusal('请输入活动标题');
  // With the first of these set, a salesman sent along is ignored and the record has none, which
  // means that whoever shares the form follows.
  const { share_qr_code_as_follower, default_salesman_id } = sent;
  return {
    title,
    description,
    default_tag,
    attachments: keptAttachments(attachments),
    salesman: share_qr_code_as_follower ? undefined : colleagueIn(school, org, default_salesman_id),
    fields: fields.map((one) => ({
      ...one,
      refer_key: one.refer_key ?? `custom_smart_form_${nextId(school, 'smartForms')}`,
    })),
  };
}

/** What parents open, by a link of each member of the staff: it tells who has shared the form. */
const shared = (school: School, { staff }: Caller, form: SmartFormRecord) =>
  [school, sharedBy(form, staff), () => formPage(school, form, staff)] as const;

export const smartFormRoutes = arranged({
  'GET /crm/smart_form': answer<typeof Api.getSmartFormList>((school, paging, caller) => {
    // The total is counted before paging, so it covers the whole org and not just the page.
    const own = school.smartForms.filter(({ org_id }) => org_id === caller.org.id);
    return {
      smart_forms: page(orderBy(own, ['time'], ['desc']), paging).map((form) => ({
        smart_form: formRow(form),
        collection_count: entriesOf(school, caller, form).length,
      })),
      total_count: own.length,
    };
  }),
  'GET /crm/smart_form/detail/v3/:smart_form_id': answer<typeof Api.getSmartFormDetail>(
    (school, { smart_form_id }, caller, request) => {
      const form = find(school, caller.org, 'smartForms', smart_form_id);
      // All counts below come from this one list for the caller: the total is its length,
      // `collection_count` keeps those by the caller, and today's are those from the first moment
      // of today on.
      const seen = entriesOf(school, caller, form);
      const [from] = momentsOf(today());
      const link = linkOf(request, ...shared(school, caller, form));
      const steps = [
        '登录微信公众平台，打开“自定义菜单”。',
        '添加菜单“跳转网页”，网址填写：',
        link,
      ];
      return {
        smart_form: formRow(form),
        collection_count: seen.filter(({ by }) => by === caller.staff).length,
        total_collection_count: seen.length,
        today_collection_count: seen.filter(({ time }) => time >= from).length,
        links: {
          smart_form_h5_link: link,
          integrate_to_mp_link: addressOf(school, `menu ${link}`, () => ({
            title: '集成到公众号菜单',
            lines: steps,
          })),
        },
        view_config: {
          menu: menuOf(school, caller, form),
          buttons: form.expired ? [] : ['preview', 'qr_code'],
        },
        collection_range: administers(school, caller) ? 'all' : 'self',
        collection_group_by_staff: Object.entries(countBy(seen, ({ by }) => by?.name ?? '')).map(
          ([staff_name, count]) => ({ staff_name, count }),
        ),
      };
    },
  ),
  'GET /crm/smart_form/preview_uri': answer<typeof Api.getSmartFormPreviewUri>(
    (school, { smart_form_id }, { org }) => {
      // The uri is made from the id of the record that was found, not from the number as it was
      // sent.
      const { id } = find(school, org, 'smartForms', smart_form_id);
      return { uri: `pages/form/form?id=${id}`, mini_program_user_name: 'gh_tovrel' };
    },
  ),
  'GET /crm/smart_form/qr_code': answer<typeof Api.getSmartFormQrCode>(
    (school, { smart_form_id }, caller, request) => {
      const form = find(school, caller.org, 'smartForms', smart_form_id);
      return qrPicture(linkOf(request, ...shared(school, caller, form)));
    },
  ),
  'POST /crm/smart_form/update_status.json': answer<typeof Api.updateSmartFormStatus>(
    (school, { smart_form_id, status }, caller) => {
      // Any status other than 'expired' puts the form back in effect.
      ownForm(school, caller, smart_form_id).expired = status === 'expired';
    },
  ),
  'POST /crm/smart_form/delete.json': answer<typeof Api.deleteSmartForm>(
    (school, { smart_form_id }, caller) => {
      // Ownership and entries are both checked before anything is pulled, so a refusal leaves the
      // form and its entries in place. The entries go too, as they refer to the form.
      const form = ownForm(school, caller, smart_form_id);
      const entries = allEntriesOf(school, form);
      checkWhole(caller.org, entries);
      pull(school.formEntries, entries);
      pull(school.smartForms, [form]);
    },
  ),
  'POST /crm/smart_form/v2/create.json': answer<typeof Api.createSmartFormV2>(
    (school, sent, caller) => {
      const form = written(school, caller, sent);
      // Drawn after `written`, which may itself have drawn ids under the same name for the keys of
      // new fields.
      const id = nextId(school, 'smartForms');
      school.smartForms.push({ id, org_id: caller.org.id, ...form, ...actOf(caller.staff) });
    },
  ),
  'POST /crm/smart_form/v2/update.json': answer<typeof Api.updateSmartFormV2>(
    (school, { smart_form_id, ...sent }, caller) => {
      // The record is changed in place, so entries that compare by reference still belong to it.
      // `written` returns no id, org, `expired` or act, and these survive an update.
      Object.assign(ownForm(school, caller, smart_form_id), written(school, caller, sent));
    },
  ),
}) satisfies Routes;
