/*
 * Keeps the definitions of the fields that each org records of its students and leads. The records
 * of all orgs lie together in two arrays of the school, told apart by `org_id`. addFields puts in
 * an org's first set; the routes then find a record through fieldsIn or fieldOf and change it in
 * place. What goes out passes through fieldRow, which drops the internal keys and adds wording,
 * except for the built-in and default lists, which are sent as defined here.
 */
import { partition, pull, sortBy } from 'es-toolkit';
import {
  type CustomFieldDef,
  getFieldTypeDescByFieldType,
  NUMBER_FORMATS,
} from '../../src/common/CustomFieldDef';
import type * as FieldApi from '../../src/resources/FieldApi';
import type * as Api from '../../src/resources/fields/CustomFieldApi';
import { setsUp } from '../common/family';
import { nextId } from '../common/lists';
import { answer, Refusal, writtenBy } from '../common/routes';
import type { Org, School } from '../School';
import { forgetField } from '../students/studentForm';

/**
 * Merges these three members into the School interface, so whoever creates a school has to supply
 * them.
 */
declare module '../School' {
  interface School {
    /** What each org records of its students, in its order; the fixed ones first. */
    studentFields: FieldRecord[];
    /** What each org asks of its leads. */
    leadFields: FieldRecord[];
    /** By what each org knows a lead again. */
    leadStrategies: Map<number, FieldApi.LeadsStrategy>;
  }
}

/** Brothers and sisters share their parents' number: an org that hasn't chosen compares names, too. */
export const leadStrategyOf = ({ leadStrategies }: School, { id }: Org): FieldApi.LeadsStrategy =>
  leadStrategies.get(id) ?? 'name+mobile';

/**
 * Makes the key and title certain, which CustomFieldDef alone doesn't. A `fixed` record can't be
 * deleted and takes no part in reordering.
 */
interface FieldRecord extends CustomFieldDef {
  org_id: number;
  refer_key: string;
  title: string;
  fixed?: boolean;
}

/**
 * `more` is spread last and so overrides the defaults: 'avatar' turns `required_changeable` off,
 * 'mobiles' starts as required but can be changed.
 */
const field = (refer_key: string, title: string, more: CustomFieldDef = {}) => ({
  refer_key,
  title,
  required: false,
  required_changeable: true,
  ...more,
});
/**
 * For fields that can't be made optional: changeRequired refuses any change to them.
 */
const always = { required: true, required_changeable: false };

const FIXED = [
  field('avatar', '头像', { required_changeable: false }),
  field('name', '姓名', always),
  field('mobiles', '手机号', { required: true }),
];
/** What an org can record without defining it first. */
const BUILT_IN = [
  field('age+birthday', '年龄/生日', { placeholder: '请选择生日' }),
  field('sex', '性别', { placeholder: '请选择性别' }),
  field('grade', '年级', { placeholder: '请选择年级' }),
  field('school', '就读学校', { placeholder: '请输入学校' }),
  field('source', '来源渠道', { placeholder: '请选择来源' }),
  field('wechat_username', '微信号', { placeholder: '请输入微信号' }),
  field('address', '家庭住址', { placeholder: '请输入住址' }),
  field('member_no', '会员编号', { placeholder: '请输入编号' }),
  field('note', '备注', { placeholder: '请输入备注' }),
];
/**
 * Not given to a new org, but offered to it by the built-in list, because it has no record with
 * these keys yet.
 */
const RARE = ['address', 'member_no'];

/**
 * Ids count from 1 within one field: '家长接送' is 1, '自己来' 2 and '校车' 3.
 */
const options = (...values: string[]) => values.map((value, place) => ({ id: place + 1, value }));
/** One of every type. */
const OWN = [
  field('custom_1', '紧急联系人', { field_type: 'single_line_text' }),
  field('custom_2', '过敏与健康情况', { field_type: 'multi_line_text' }),
  field('custom_3', '身高', { field_type: 'number', format: 'one_decimal_place', unit: 'cm' }),
  field('custom_4', '首次到校日期', { field_type: 'date' }),
  field('custom_5', '上学方式', {
    field_type: 'single_choice',
    options: options('家长接送', '自己来', '校车'),
  }),
  field('custom_6', '兴趣特长', {
    field_type: 'multiple_choice',
    options: options('绘画', '音乐', '运动', '编程', '棋类'),
  }),
];

/** What an org begins with. */
export function addFields(school: School, org_id: number) {
  // The clone is needed because records are edited in place: with shared objects, one org's change
  // of `required` would show up in all the others and in the constants.
  const own = (fields: ReturnType<typeof field>[]) =>
    structuredClone(fields).map((one) => ({ ...one, org_id }));
  const fix = (one: FieldRecord) => ({ ...one, fixed: true });
  const usual = BUILT_IN.filter(({ refer_key }) => !RARE.includes(refer_key));
  // Fixed fields go in first. A new org starts with 16 student fields: 3 fixed, 7 of the 9
  // built-in ones and the 6 custom ones.
  school.studentFields.push(...own(FIXED).map(fix), ...own([...usual, ...OWN]));
  // A lead starts with 9 fields and has no avatar. Its mobile number is optional, while a
  // student's is required at first.
  school.leadFields.push(
    ...own([field('name', '姓名', always), field('mobiles', '手机号')]).map(fix),
    ...own(usual),
  );
}

/** A field as the app shows it: with its type, its format and its options in words. */
export function inWords(one: CustomFieldDef): CustomFieldDef {
  // The default lets fields without choices pass through the join below and get an empty
  // `options_desc`.
  const { field_type, format, options = [] } = one;
  // The placeholder stands before the spread so that the field's own one wins. Choices and dates
  // get '请选择', other types '请输入', and a field without a type gets none from here. The options of
  // 'custom_5' read '家长接送/自己来/校车'.
  return {
    placeholder: field_type && (/choice|date/.test(field_type) ? '请选择' : '请输入'),
    ...one,
    field_type_desc: getFieldTypeDescByFieldType(field_type),
    format_desc: format && NUMBER_FORMATS[format],
    options_desc: options.map(({ value }) => value).join('/'),
  };
}

const fieldRow = ({ org_id: _, fixed: __, ...one }: FieldRecord) => inWords(one);

type FieldList = 'studentFields' | 'leadFields';
/**
 * The array is new but the records in it are the school's own, so changing one changes the school,
 * while adding to the result would not.
 */
const fieldsIn = (school: School, list: FieldList, { id }: Org) =>
  school[list].filter(({ org_id }) => org_id === id);

/**
 * A missing key matches no record and ends in the same 404 as an unknown one.
 */
function fieldOf(school: School, list: FieldList, org: Org, key?: string) {
  const found = fieldsIn(school, list, org).find(({ refer_key }) => refer_key === key);
  if (!found) throw new Refusal('字段不存在或已删除', 404);
  return found;
}

/**
 * Serves students and leads alike; the list's name says which array is meant.
 */
function changeRequired(
  school: School,
  list: FieldList,
  org: Org,
  sent: { refer_key?: string; required: boolean },
) {
  const found = fieldOf(school, list, org, sent.refer_key);
  // Refuses even if the value sent is the one already set.
  if (!found.required_changeable) throw new Refusal('此字段不能修改');
  found.required = sent.required;
}

/** New options get their ids here; what has one keeps it. */
const keptOptions = (school: School, { options }: CustomFieldDef, before?: CustomFieldDef) =>
  options?.map(({ id, value }) => {
    // An id counts only if this field had it before: for 'custom_5' with ids 1 to 3, a sent 2
    // stays 2, but a sent 99 is replaced. With no `before`, as for a new field, all ids are given
    // afresh.
    const isKnown = before?.options?.some((one) => one.id === id);
    return { id: isKnown ? id : nextId(school, 'studentFields'), value };
  });

/**
 * Returns the title so that it can be used inside an expression. Titles are compared within the
 * org's student fields only, fixed ones included.
 */
function checkTitle(school: School, org: Org, { title, refer_key }: CustomFieldDef) {
  if (!title) throw new Refusal('请输入字段名');
  const same = fieldsIn(school, 'studentFields', org).find((one) => one.title === title);
  // A field may keep its own title when it is updated; a new one has no matching key, so any equal
  // title is refused.
  if (same && same.refer_key !== refer_key) throw new Refusal('已有同名字段');
  return title;
}

export const fieldRoutes = writtenBy(setsUp, {
  'GET /fields/student': answer<typeof FieldApi.getStudentCustomFields>(
    (school, { create_leads }, { org }) => {
      const fields = fieldsIn(school, create_leads ? 'leadFields' : 'studentFields', org);
      // Both parts keep the order of the stored array, which is the order the org has chosen.
      const [fixed, variable] = partition(fields, ({ fixed }) => !!fixed);
      return { fixed_fields: fixed.map(fieldRow), variable_fields: variable.map(fieldRow) };
    },
  ),
  'GET /fields/student/built_in': answer<typeof FieldApi.getStudentBuiltInFields>(
    (school, _params, { org }) => {
      // Works from what the org has now, so a built-in field that was deleted is offered again.
      const taken = new Set(fieldsIn(school, 'studentFields', org).map((one) => one.refer_key));
      return { list: BUILT_IN.filter(({ refer_key }) => !taken.has(refer_key)) };
    },
  ),
  'POST /fields/student/add.json': answer<typeof FieldApi.requestAddStudentField>(
    (school, sent, { org }) => {
      const org_id = org.id;
      const taken = fieldsIn(school, 'studentFields', org).map(({ refer_key }) => refer_key);
      // The call has two forms: `refer_keys` picks built-in fields, anything else defines a new
      // custom one.
      if ('refer_keys' in sent) {
        // Keys the org already has, and keys that aren't built in, are passed over without a
        // refusal. The new records follow the order in which the keys were sent.
        const chosen = sent.refer_keys
          .filter((key) => !taken.includes(key))
          .flatMap((key) => BUILT_IN.filter(({ refer_key }) => refer_key === key));
        school.studentFields.push(...chosen.map((one) => ({ ...one, org_id })));
        return;
      }
      // field() is spread after `sent`, so the generated key, the checked title and `required:
      // false` win over whatever was sent.
      school.studentFields.push({
        ...sent,
        ...field(`custom_${nextId(school, 'studentFields')}`, checkTitle(school, org, sent)),
        options: keptOptions(school, sent),
        org_id,
      });
    },
  ),
  'POST /fields/student/update.json': answer<typeof FieldApi.requestUpdateStudentCustomField>(
    (school, sent, { org }) => {
      const found = fieldOf(school, 'studentFields', org, sent.refer_key);
      const { title, description, format, unit } = sent;
      // Comes before the ids of new options and the write, so a refused title leaves the record as
      // it was.
      checkTitle(school, org, sent);
      const options = keptOptions(school, sent, found);
      // Takes the whole form: a description, format or unit that wasn't sent is cleared. The key,
      // the type and `required` stay untouched.
      Object.assign(found, { title, description, format, unit, options });
    },
  ),
  'POST /fields/student/delete.json': answer<typeof FieldApi.requestDeleteStudentField>(
    (school, { refer_key }, { org }) => {
      const found = fieldOf(school, 'studentFields', org, refer_key);
      if (found.fixed) throw new Refusal('此字段不能删除');
      // Removes by identity, which works because fieldOf returns the stored record and not a copy.
      pull(school.studentFields, [found]);
      forgetField(school, org, found.refer_key);
    },
  ),
  'POST /fields/student/change_order.json': answer<typeof FieldApi.requestChangeStudentFieldOrder>(
    (school, { refer_keys }, { org }) => {
      // Rows of other orgs and fixed ones all get -1, so they move to the front and keep their
      // order among themselves, the sort being stable. With ['grade', 'sex'] sent, 'grade' gets 0
      // and 'sex' 1. A key left out gets -1 too and lands ahead of them. Orgs read filtered lists,
      // so only the order within an org matters.
      school.studentFields = sortBy(school.studentFields, [
        (one) => (one.org_id === org.id && !one.fixed ? refer_keys.indexOf(one.refer_key) : -1),
      ]);
    },
  ),
  'POST /fields/student/required_change.json': answer<
    typeof FieldApi.requestChangeStudentFieldRequired
  >((school, sent, { org }) => changeRequired(school, 'studentFields', org, sent)),

  'GET /fields/student/used_by': answer<typeof Api.getFieldsStudentUsedBy>(
    (school, _params, { org }) => ({
      list: fieldsIn(school, 'studentFields', org)
        .filter(({ refer_key }) => refer_key !== 'avatar' && refer_key !== 'name')
        .map((one) => ({
          ...fieldRow(one),
          required: false,
          required_changeable: true,
          sms_verify: one.refer_key === 'mobiles' ? false : undefined,
        })),
    }),
  ),
  'GET /fields/default_list': answer<typeof Api.getSmartFormDefaultFields>(() => ({
    list: [
      field('name', '姓名', { ...always, undeletable: true }),
      field('mobiles', '手机号', { ...always, undeletable: true, sms_verify: false }),
      field('grade', '年级'),
    ],
  })),

  'GET /org/leads_fields/setting': answer<typeof FieldApi.getLeadsFieldsSetting>(
    (school, _params, { org }) => ({
      leads_fields: fieldsIn(school, 'leadFields', org).map(fieldRow),
      leads_deduplicate_strategy: leadStrategyOf(school, org),
    }),
  ),
  'POST /org/leads_fields/setting.json': answer<typeof FieldApi.requestChangeLeadsFieldRequired>(
    (school, sent, { org }) => changeRequired(school, 'leadFields', org, sent),
  ),
  'POST /org/leads_deduplicate_strategy/update.json': answer<
    typeof FieldApi.requestChangeLeadsStrategy
  >((school, { leads_deduplicate_strategy }, { org }) => {
    // From here on leadStrategyOf returns this choice instead of its fallback.
    school.leadStrategies.set(org.id, leads_deduplicate_strategy);
  }),
});
