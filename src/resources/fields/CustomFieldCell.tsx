/*
 * Shows one field of a form with its attributes, and the controls to remove it, edit it or make it
 * required. Nothing is kept here: each control only calls its callback, and the row changes when
 * the owner passes a new `item`. The `Fixed` context overrules the callbacks for editing and for
 * the required switch, so one provider can lock a whole list.
 */
import SquarePen from 'lucide-react-native/icons/square-pen';
import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import { CommonSwitch } from '../../common/controls/CommonSwitch';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Fixed } from '../../common/load/Fixed';

interface Props {
  item: CustomFieldDef;
  /** Left out, the field stays in the list. */
  onDeleteField?: () => void;
  /** Left out, it stays as it is. */
  onEditField?: () => void;
  /** The owner holds the state. */
  onChangeRequired: (required: boolean) => void;
  /** What it is dragged by: `DragRows` gives it. */
  handle?: ReactNode;
}

/** A field in a list where staff decide what is asked for. */
export function CustomFieldCell({ item, handle, ...props }: Props) {
  // The switch works only if `required_changeable` is truthy; a field that lacks it shows its
  // state but can't be switched.
  const { title = '', required, required_changeable } = item;
  // When truthy, the edit button goes and the switch is disabled. `RemoveButton` is still
  // rendered, but the texts lose the margin that sets them off from it.
  const isFixed = use(Fixed);
  return (
    <View style={styles.row}>
      {props.onDeleteField && <RemoveButton label={`删除${title}`} onPress={props.onDeleteField} />}
      <View style={[styles.texts, !isFixed && props.onDeleteField && styles.beside]}>
        <Text style={text.name}>{LocalizedString(title)}</Text>
        {attributesOf(item).map(
          ([label, value]) =>
            !!value && (
              <Text key={label} style={text.small}>
                {label}：{value}
              </Text>
            ),
        )}
      </View>
      {!isFixed && props.onEditField && (
        <IconButton
          icon={SquarePen}
          look={icon.small}
          label={`编辑${title}`}
          onPress={props.onEditField}
        />
      )}
      <View style={styles.required}>
        <Text style={text.caption}>必填</Text>
        <CommonSwitch
          label={`${title}必填`}
          isOn={required}
          disabled={isFixed || !required_changeable}
          onValueChange={props.onChangeRequired}
        />
      </View>
      {handle}
      <View style={styles.hairline} />
    </View>
  );
}

/**
 * Pairs of label and value in the order shown. Pairs with an empty value are skipped by the cell,
 * so a field with just a type and a unit gets two lines. The labels are also the React keys, so
 * they have to differ.
 */
const attributesOf = (field: CustomFieldDef) => [
  ['短信验证', smsText(field)],
  ['类型', field.field_type_desc],
  ['字段描述', field.description],
  ['格式', field.format_desc],
  ['单位', field.unit],
  ['选项', field.options_desc],
];

function smsText({ refer_key, sms_verify }: CustomFieldDef) {
  // Undefined means that the field has no such setting, and its line is left out. `false` does get
  // a line, which is why words are returned here and not the bare flag.
  if (refer_key !== 'mobiles' || sms_verify === undefined) return '';
  return sms_verify ? '需要' : '不需要';
}

/**
 * `minHeight` keeps a field without attributes as tall as the others, and rows with many lines can
 * still grow.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    paddingVertical: 10,
    paddingHorizontal: space.inside,
    flexDirection: 'row',
    alignItems: 'center',
  },
  texts: { flex: 1 },
  beside: { marginLeft: 12 },
  required: { marginLeft: 4, gap: 2, alignItems: 'center' },
  hairline: { ...layout.underRow, left: space.inside, right: space.inside },
});
