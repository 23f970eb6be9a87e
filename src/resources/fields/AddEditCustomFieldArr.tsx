/*
 * Edits the definition of one field and either stores it or hands it back to a form. `typed`
 * starts as a copy of `field` and takes every change, while `refer_key` and `field_type` are read
 * from `field`, as they can't be changed here. On confirming, the input is checked and a new
 * `result` is built from it. For student fields `store` sends it to the server; for the others
 * `giveBack` passes it to a callback, and the form that opened the screen keeps it.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { leavePages, popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import {
  type CustomFieldDef,
  getFieldTypeDescByFieldType,
  NUMBER_FORMATS,
  type NumberFormat,
} from '../../common/CustomFieldDef';
import { choose } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { keepTheirRows, keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import {
  getStudentCustomFields,
  requestAddStudentField,
  requestUpdateStudentCustomField,
} from '../FieldApi';
import { clashOf, type FieldScreenProps } from './FieldScreens';
import { OptionRows } from './OptionRows';

interface Props extends FieldScreenProps {
  field?: CustomFieldDef;
  /** The field is known, though it may have no key yet. */
  is_edit?: boolean;
  /** A form has a new field; the choice of its type is left with this screen. */
  return_value_to_select_field_type?: (field: CustomFieldDef) => void;
}

/**
 * Beginnings of a `refer_key` that mark a field as the form's own. For example, 'local_5' keeps
 * its format and choices editable, while a key like 'mobiles' counts as borrowed from the student
 * fields.
 */
const OWN = ['local_', 'custom_smart_form', 'custom_goods'];
/**
 * The template makes a string of whatever the id is, so a number or undefined can be tested too.
 */
const isLocal = (id: unknown) => `${id}`.startsWith('local_');

/**
 * The shape that is sent and compared. Options with a local id go without it, since the server
 * doesn't know that id. Unit and format text go along only when there is a format.
 */
const sentOf = ({
  field_type,
  title,
  description = '',
  format,
  unit = '',
  options,
}: CustomFieldDef) => ({
  field_type,
  title,
  description,
  ...(format && { format, unit, format_desc: NUMBER_FORMATS[format] }),
  options: options?.map(({ id, value }) => (isLocal(id) ? { value } : { id, value })),
});

type SentOption = NonNullable<ReturnType<typeof sentOf>['options']>[number];
/**
 * A new option has no id after `sentOf`, so its value has to identify it.
 */
const idOf = ({ id, value }: SentOption) => id ?? value;

/** Defines a field, or changes it. */
export default function AddEditCustomFieldArr({
  from,
  field = {},
  is_edit,
  pre_variable_fields,
  ...returns
}: Props) {
  const navigation = useNavigation();
  const [typed, setTyped] = useState(field);
  const change = (fresh: CustomFieldDef) => setTyped((old) => ({ ...old, ...fresh }));
  const { title = '', description = '', format, unit = '', options = [], sms_verify } = typed;
  const { refer_key = '', field_type } = field;

  const isStudent = from === 'custom_student_fields';
  // Without a key, `is_edit` tells a known field from a new one; this decides between adding and
  // updating, and how many pages are left at the end.
  const isNew = !refer_key && !is_edit;
  /** A form asks for a field of students: what it can hold is settled there. */
  const isBorrowed = !isStudent && !!refer_key && !OWN.some((start) => refer_key.startsWith(start));
  const isNumber = field_type === 'number' && !isBorrowed;
  // Covers each field type that ends in '_choice', so such a type gets option rows without being
  // named here.
  const hasChoices = !!field_type?.endsWith('_choice') && !isBorrowed;
  // Tested against undefined because `false` is a real setting: the switch then shows, turned off.
  const hasSms = !isStudent && refer_key === 'mobiles' && field.sms_verify !== undefined;

  async function pickFormat() {
    const formats = Object.keys(NUMBER_FORMATS) as NumberFormat[];
    // Keys and values of one object come in the same order, so the chosen place also fits
    // `formats`. A negative place means that nothing was chosen and the format stays.
    const place = await choose(Object.values(NUMBER_FORMATS), { title: '选择数字格式' });
    if (place >= 0) change({ format: formats[place] });
  }

  const confirm = useSubmit(async () => {
    if (!title) return toast('请输入字段名');
    const clash = clashOf({ title, refer_key }, pre_variable_fields);
    if (clash) return toast(clash);
    // Starts from nothing but these three, so format and options get in only through the checks
    // below. A borrowed field therefore gives back no format or options.
    const result: CustomFieldDef = { field_type, title, description };
    if (isNumber) {
      if (!format) return toast('请选择数字格式');
      Object.assign(result, { format, unit, format_desc: NUMBER_FORMATS[format] });
    }
    if (hasChoices) {
      // Options left blank are dropped before counting: 'A', '' and 'B' leave two, while a single
      // blank one leads to the message.
      result.options = options.filter(({ value }) => value);
      if (!result.options.length) return toast('请增加选项');
    }
    if (isStudent) await store(result);
    else giveBack(result);
  });

  async function store(result: CustomFieldDef) {
    const sent = sentOf(result);
    if (isNew) await requestAddStudentField(sent);
    else {
      const { variable_fields = [] } = await getStudentCustomFields({}, LOADING);
      // Fetched just before sending, to see what others changed meanwhile. If the field is gone
      // from the list, the given one stands in.
      const now = variable_fields.find((one) => one.refer_key === refer_key) ?? field;
      // All three versions have to go through `sentOf`, or differences in shape alone would look
      // like changes.
      const [given, theirs] = [field, now].map(sentOf);
      const whole = keepTheirs(sent, given, theirs);
      // Options are merged row by row, and only if the field has them at all.
      whole.options &&= keepTheirRows(sent.options, given.options, theirs.options, idOf);
      await requestUpdateStudentCustomField({ ...whole, refer_key });
    }
    // Reached only after the request has succeeded.
    popToPage(navigation, 'custom_student_fields');
  }

  function giveBack(result: CustomFieldDef) {
    const finished = {
      ...result,
      field_type_desc: getFieldTypeDescByFieldType(field_type),
      ...(result.options && { options_desc: result.options.map(({ value }) => value).join('/') }),
      ...(hasSms && { sms_verify: !!sms_verify }),
    };
    // A new field gets a key made from the current time. Its 'local_' start is in `OWN`, so the
    // field still counts as the form's own when opened again. An edited one is given back without
    // a key, so the receiver has to know which field it opened.
    if (isNew) {
      returns.return_value_to_select_field_type?.({
        ...finished,
        refer_key: `local_${Date.now()}`,
      });
    } else if (from === 'create_smart_form') {
      returns.return_value_to_create_smart_form?.(finished);
    } else {
      returns.return_value_to_create_goods?.(finished);
    }
    // A new field was reached through the choice of its type, so that page has to be left as well.
    leavePages(navigation, isNew ? 2 : 1);
  }

  return (
    <Page right={<HeaderButton title="确定" onPress={confirm} />}>
      <Scroll>
        {!!field.field_type_desc && <FormNote>字段类型：{field.field_type_desc}</FormNote>}
        <Rows>
          <FieldRow
            label="字段名"
            value={title}
            onChange={(title) => change({ title })}
            placeholder="输入名称"
          />
          {hasSms && (
            <SwitchRow
              label="短信验证"
              isOn={sms_verify}
              onChange={(sms_verify) => change({ sms_verify })}
            />
          )}
          {!isStudent && !hasSms && (
            <FieldRow
              label="字段描述"
              value={description}
              onChange={(description) => change({ description })}
              placeholder="输入字段描述"
            />
          )}
          {isNumber && (
            <PickedRow
              label="格式"
              value={format && NUMBER_FORMATS[format]}
              placeholder="选择"
              onPress={pickFormat}
            />
          )}
          {isNumber && (
            <FieldRow
              label="单位"
              value={unit}
              onChange={(unit) => change({ unit })}
              placeholder="请输入（选填）"
            />
          )}
        </Rows>
        {hasChoices && (
          <>
            <FormNote>选项</FormNote>
            <OptionRows options={options} onChange={(options) => change({ options })} />
          </>
        )}
      </Scroll>
    </Page>
  );
}
