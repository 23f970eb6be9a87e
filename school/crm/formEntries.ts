import { uniq } from 'es-toolkit';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import type * as Api from '../../src/crm/CrmApi/smartForms';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { csv } from '../common/csv';
import { administers, arranged } from '../common/family';
import { find } from '../common/find';
import { nextId, page } from '../common/lists';
import { isSeen } from '../common/parts';
import { answer, type Caller, Refusal } from '../common/routes';
import type { Others } from '../others';
import type { School, Staff } from '../School';
import type { WebPage } from '../web/webPages';
import { leadFrom } from './leadForm';
import { type LeadRecord, maySee } from './leads';
import type { SmartFormRecord } from './smartForms';

/** What somebody has filled in; `by` is whoever had shared the form with them. */
export interface FormEntry extends Act {
  id: number;
  form: SmartFormRecord;
  name: string;
  /** In the form's order. */
  fields: { title: string; value: string }[];
  lead: LeadRecord;
}

declare module '../School' {
  interface School {
    /** Oldest first. */
    formEntries: FormEntry[];
  }
}

/** Those that the caller may see: their own, or for whoever runs the org all that they look after. */
export function entriesOf(school: School, caller: Caller, form: SmartFormRecord) {
  const { org, staff } = caller;
  const runs = administers(school, caller);
  return school.formEntries.filter(
    ({ by, lead, ...one }) =>
      one.form === form && (by === staff || lead.salesman === staff || (runs && isSeen(org, lead))),
  );
}

/** A form's fields with what its page calls each: a second 手机号 has a name of its own there. */
const askedIn = ({ fields }: SmartFormRecord) =>
  fields.map(({ title = '', ...one }, place) => {
    const before = fields.slice(0, place).filter((other) => other.title === title).length;
    return { ...one, title, name: before ? `${title}（${before + 1}）` : title };
  });

/** Whoever fills in a form is talked with from then on. Who is known already isn't entered twice. */
export function fillInForm(
  school: School,
  form: SmartFormRecord,
  written: Record<string, string>,
  act: Act,
) {
  if (!school.smartForms.includes(form) || form.expired) throw new Refusal('此表单已失效');
  const fields = askedIn(form).map((one) => ({ ...one, value: (written[one.name] ?? '').trim() }));
  const missing = fields.find(({ required, value }) => required && !value);
  if (missing) throw new Refusal(`请填写${missing.name}`);
  const answerTo = (key: string) => fields.find(({ refer_key }) => refer_key === key)?.value ?? '';
  const mobile = answerTo('mobiles');
  const isWrong = fields.some(
    ({ refer_key, value }) => refer_key === 'mobiles' && value && !/^1\d{10}$/.test(value),
  );
  if (isWrong) throw new Refusal('请填写正确的手机号');

  const org = school.orgs.find(({ id }) => id === form.org_id)!;
  const name = answerTo('name');
  if (!name && !mobile) throw new Refusal('请填写姓名或手机号');
  const answers = fields.filter(({ refer_key, value }) => refer_key !== 'name' && value);
  const person = {
    name,
    mobile,
    channel_name: '智能表单',
    title: `填写了“${form.title}”`,
    content: answers.map(({ title, value }) => `${title}：${value}`).join('\n'),
  };
  // Whoever has left the school talks with nobody.
  const salesman = [form.salesman, act.by].find((one) => one && school.staff.includes(one));
  const talks = { salesman, creator: act.by };
  const lead = leadFrom(school, org, person, talks, act.time);
  const { student } = lead;
  for (const key of ['grade', 'school'] as const) student[key] ||= answerTo(key) || undefined;
  if (form.default_tag) student.tags = uniq([...(student.tags ?? []), form.default_tag]);

  school.formEntries.push({
    id: nextId(school, 'formEntries'),
    form,
    name,
    fields: answers.map(({ title, value }) => ({ title, value })),
    lead,
    ...act,
  });
}

/** What parents see who follow the link of somebody of the staff, or scan their code. */
export const formPage = (school: School, form: SmartFormRecord, staff?: Staff): WebPage =>
  form.expired || !school.smartForms.includes(form)
    ? { title: form.title, lines: ['此表单已失效'] }
    : {
        title: form.title,
        lines: form.description ? form.description.split('\n') : [],
        writes: Object.fromEntries(askedIn(form).map(({ name }) => [name, ''])),
        notes: askedIn(form).flatMap(({ name, field_type }) =>
          field_type === 'multi_line_text' ? name : [],
        ),
        buttons: {
          提交(written) {
            fillInForm(school, form, written, actOf(staff));
            return '提交成功';
          },
        },
      };

/** What a shared form's address is about: each member of the staff has one of their own. */
export const sharedBy = (form: SmartFormRecord, staff?: Staff) =>
  `form ${form.id} of ${staff?.id ?? ''}`;

/** A parent to whom somebody shows the code: whoever was given it last. */
export const applicants: Others = (school, org_id) =>
  school.smartForms
    .filter((form) => form.org_id === org_id && !form.expired)
    .flatMap((form) => {
      const codes = [...school.webPages.values()];
      const code = codes.findLast(({ about }) => about.startsWith(sharedBy(form)));
      if (!code) return [];
      const { writes, buttons = {} } = code.draw();
      return {
        to: '一位家长',
        text: `扫码打开了“${form.title}”`,
        about: { title: form.title }, // only the page with the code names it
        writes,
        answers: buttons,
      };
    });

const STATES = { following: '跟进中', abandoned: '已废弃', finished: '已完成' };
const statusOf = ({ ended }: LeadRecord) => ended?.as ?? 'following';

export const formEntryRoutes = arranged({
  'GET /crm/smart_form/:smart_form_id/collections': answer<typeof Api.getSmartFormCollections>(
    (school, { smart_form_id, ...paging }, caller) => {
      const form = find(school, caller.org, 'smartForms', smart_form_id);
      const entries = entriesOf(school, caller, form).reverse();
      const isOpen = maySee(school, caller);
      return {
        list: page(entries, paging).map(({ id, name, time, by, fields, lead }) => ({
          id,
          name,
          create_time: time,
          from_staff: by && { name: by.name },
          fields,
          related_leads: school.leads.includes(lead)
            ? {
                id: isOpen(lead) && isSeen(caller.org, lead) ? lead.id : undefined,
                status: statusOf(lead),
                last_followed_salesman: { name: lead.salesman?.name },
                smart_form: { default_tag: form.default_tag },
              }
            : undefined,
        })),
        total_count: entries.length,
      };
    },
  ),
  'GET /crm/smart_form/:smart_form_id/collections/export': answer<
    typeof Api.requestSmartFormCollectionsExport
  >((school, { smart_form_id }, caller) => {
    const form = find(school, caller.org, 'smartForms', smart_form_id);
    const entries = entriesOf(school, caller, form);
    const answers = uniq(entries.flatMap(({ fields }) => fields.map(({ title }) => title)));
    return csv(form.title, [
      ['提交时间', '姓名', ...answers, '来自', '跟进人', '跟进状态'],
      ...entries.map(({ time, name, fields, by, lead }) => [
        formatTime(time, 'YYYY-MM-DD HH:mm'),
        name,
        ...answers.map((title) =>
          fields.flatMap((one) => (one.title === title ? one.value : [])).join('、'),
        ),
        by?.name,
        lead.salesman?.name,
        STATES[statusOf(lead)],
      ]),
    ]);
  }),
});
