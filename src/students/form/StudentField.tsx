/*
 * Turns the definition of a field into the row that edits it. The type decides first, whether the
 * field brings it or `TYPES` knows it by the key. Only fields without a type are then told apart
 * by their key. Values are read from `values`, and a change is reported as an object with just the
 * changed keys, for the owner to merge.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import type { CustomFieldDef, FieldOption, FieldType } from '../../common/CustomFieldDef';
import { chooseAction } from '../../common/choose';
import { DayRow } from '../../common/form/DayRow';
import { FieldRow } from '../../common/form/FieldRow';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { chooseDay } from '../../common/time/chooseDay';
import { moveDay, todayIs } from '../../common/time/Day';
import type { Limits } from '../../common/time/limits';
import { ageOf } from '../ageText';
import type { StudentValues } from '../StudentApi/record';
import { CommonChoiceModal } from './CommonChoiceModal';

/**
 * The types of fields that are known by key, for when the definition has no `field_type`.
 */
const TYPES: Record<string, FieldType> = {
  address: 'single_line_text',
  school: 'single_line_text',
  member_no: 'single_line_text',
  wechat_username: 'single_line_text',
  note: 'multi_line_text',
};
const TYPED: FieldType[] = ['single_line_text', 'multi_line_text', 'number'];
/**
 * How many decimal places a number may have, by the format of its field. Without a format it is a
 * whole number.
 */
const PLACES = { integer: 0, one_decimal_place: 1, two_decimal_places: 2 };
const OLDEST = 999;

interface Props {
  field: CustomFieldDef;
  values: StudentValues;
  onChange: (changed: StudentValues) => void;
}

/** The row of the record form that asks for one field, whatever the org records. */
export function StudentField({ field, values, onChange }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const { refer_key: key = '', title: label = '', required, unit } = field;
  const type = field.field_type || TYPES[key];
  // Fields that are typed into ask for input, all others for a choice. A key without a type, such
  // as `grade`, counts among the latter.
  const placeholder = field.placeholder || (type && TYPED.includes(type) ? '请输入' : '请选择');
  const stored = values[key];
  // Choices are stored as arrays and come out as an empty text here, so their branch reads
  // `stored` instead.
  const value = typeof stored === 'string' ? stored : '';
  const row = { label, placeholder, required };
  const set = (changed: unknown) => onChange({ [key]: changed });

  if (type === 'single_choice' || type === 'multiple_choice') {
    const { options = [] } = field;
    const chosen = (stored ?? []) as FieldOption[];
    const choose = async () => {
      // `CommonChoiceModal` counts on at least one option, so it isn't opened without any.
      if (!options.length) return toast('当前没有设置可选值');
      const multiple = type === 'multiple_choice';
      const answer = await openModal(CommonChoiceModal, {
        title: label,
        options,
        chosen,
        multiple,
      });
      // An empty array is truthy, so taking back every choice is stored too. Only a sheet closed
      // without an answer changes nothing.
      if (answer) set(answer);
    };
    // Two chosen options "A" and "B" read "A/B". An option without a value is skipped.
    const names = chosen.flatMap((option) => option.value || []).join('/');
    return <PickedRow {...row} value={names} onPress={choose} />;
  }
  if (type === 'date') {
    const limits: Limits = { years: [100, 20] }; // a school may ask for any day
    return <DayRow {...row} value={value} title={`选择${label}`} limits={limits} onChange={set} />;
  }
  if (type === 'number') {
    const places = PLACES[field.format ?? 'integer'];
    return <NumberRow {...row} value={value} places={places} unit={unit} onChange={set} />;
  }
  // Only the text types get here, as choices, dates and numbers have returned above.
  if (type) {
    const multiline = type === 'multi_line_text';
    const lines = multiline ? { multiline, numberOfLines: 3 } : undefined;
    return <FieldRow {...row} {...lines} value={value} unit={unit} onChange={set} />;
  }

  if (key === 'grade') {
    const given = { sel_grade: value, selectGrade: set };
    const choose = () => jumpPage(navigation, 'sel_student_grade', given);
    return <PickedRow {...row} value={value} onPress={choose} />;
  }
  if (key === 'source') {
    const given = { sel_channel_name: value, selectChannelName: set };
    const choose = () => jumpPage(navigation, 'sel_student_channel_name', given);
    return <PickedRow {...row} value={value} onPress={choose} />;
  }
  if (key === 'sex') {
    const choose = () =>
      chooseAction({ 男: () => set('男'), 女: () => set('女') }, { title: '选取性别' });
    return <PickedRow {...row} value={value} onPress={choose} />;
  }
  if (key === 'age+birthday') {
    // One field, two values. A birthday takes precedence: the age is then worked out from it,
    // shown as the placeholder, and can't be typed. Without one the age is free: "0" is stored as
    // 0, and an emptied input as `undefined`.
    const { age, birthday = '' } = values;
    const chooseBirthday = async () => {
      const last = todayIs();
      // 1200 months back is a hundred years before today, and no birthday lies in the future.
      const limits = { first: moveDay(last, -1200, 'month'), last };
      const born = await chooseDay('选择生日', birthday || '2010-08-15', limits);
      // The age is set along with the birthday, so that an age typed earlier can't contradict it.
      onChange({ birthday: born, age: ageOf({ birthday: born }) });
    };
    return (
      <>
        <NumberRow
          label="年龄"
          required={required}
          editable={!birthday}
          placeholder={birthday ? String(ageOf({ birthday }) ?? 0) : '输入数字'}
          value={birthday || age === undefined ? '' : String(age)}
          max={OLDEST}
          unit="岁"
          onChange={(typed) => onChange({ age: typed ? Number(typed) : undefined })}
        />
        <PickedRow label="生日" value={birthday} placeholder="选择日期" onPress={chooseBirthday} />
      </>
    );
  }
  // A field with neither a type nor a key known here gets no row.
  return null;
}
