/*
 * Offers two ways to extend a list of fields: ticking known ones on the first tab, or picking a
 * basic type on the second and describing it on the next page. Where the result goes depends on
 * `from`. For students the ticked keys are stored by a request; for other lists the ticked fields
 * are handed to a callback of the caller. New fields take the same split through the callback
 * passed on to the attribute page.
 */
import { useNavigation } from '@react-navigation/native';
import ListChecks from 'lucide-react-native/icons/list-checks';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import {
  type CustomFieldDef,
  FIELD_TYPES,
  type FieldType,
  getFieldTypeDescByFieldType,
} from '../../common/CustomFieldDef';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Tabs } from '../../common/controls/Tabs';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentBuiltInFields, requestAddStudentField } from '../FieldApi';
import { getFieldsStudentUsedBy } from './CustomFieldApi';
import { clashOf, type FieldScreenProps } from './FieldScreens';

interface Props extends FieldScreenProps {
  /** What the caller has already. */
  select_fields_refer_keys?: string[];
  /**
   * These two take ticked fields as one array, unlike the inherited callbacks, which take a single
   * new field.
   */
  create_smart_from_select_fields?: (fields: CustomFieldDef[]) => void;
  create_goods_from_select_fields?: (fields: CustomFieldDef[]) => void;
}

/**
 * Turns the list that is being extended into the `used_by` value of the request:
 * create_smart_form_goods asks for 'goods', for example. Students have no entry, as their fields
 * come from another request.
 */
const USES = {
  create_smart_form: 'smart_form',
  create_smart_form_goods: 'goods',
  receipt_order: 'receipt_order',
} as const;

/** Adds fields to a list: known ones of students, or a new one of some type. */
export default function SelectFieldType({
  from,
  pre_variable_fields,
  select_fields_refer_keys = [],
  ...returns
}: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const isStudent = from === 'custom_student_fields';
  const [tab, setTab] = useState<'preset' | 'basic'>('preset');
  // The refer_keys ticked here, in the order of tapping; fields that the caller has already are
  // not among them.
  const [chosen, setChosen] = useState<string[]>([]);
  const presets = useLoad(
    async () => {
      // Without an origin there is nothing to ask for, and the empty list leads to the picture
      // with the button for a new field.
      if (!from) return { list: [] };
      return isStudent
        ? getStudentBuiltInFields()
        : getFieldsStudentUsedBy({ used_by: USES[from as keyof typeof USES] });
    },
    { again: false },
  );

  function toggle(field: CustomFieldDef) {
    const key = field.refer_key ?? '';
    const clash = clashOf(field, pre_variable_fields);
    // A field is refused when the list has another one with its title under a different key. The
    // same title with the same key is let through, which is how a smart form can take mobiles a
    // second time.
    if (clash) return toast(clash);
    setChosen((old) => (old.includes(key) ? old.filter((one) => one !== key) : [...old, key]));
  }

  const submit = useSubmit(async () => {
    if (chosen.length && isStudent) await requestAddStudentField({ refer_keys: chosen });
    else if (chosen.length) {
      // Filtering the loaded list gives the fields in the order shown, not in that of tapping:
      // with a, b, c on screen, tapping c and then a hands over a, c.
      const fields = presets.data?.list?.filter(({ refer_key = '' }) => chosen.includes(refer_key));
      const give =
        from === 'create_smart_form'
          ? returns.create_smart_from_select_fields
          : returns.create_goods_from_select_fields;
      give?.(fields ?? []);
    }
    // Reached with nothing ticked too, so submitting then simply closes the page. If the request
    // for students throws, this line is skipped and the page stays.
    goBack();
  });

  // Opens the attribute page with a field that has just a type and its description. Students get
  // no callback, while a form gets the field back through the one that matches `from`.
  const define = (field_type: FieldType) =>
    jumpPage(navigation, 'add_edit_custom_field_attr', {
      from,
      field: { field_type, field_type_desc: getFieldTypeDescByFieldType(field_type) },
      pre_variable_fields,
      return_value_to_select_field_type: isStudent
        ? undefined
        : from === 'create_smart_form'
          ? returns.return_value_to_create_smart_form
          : returns.return_value_to_create_goods,
    });

  return (
    <Page>
      <Tabs
        tabs={[
          { id: 'preset', name: isStudent ? '预置学员字段' : '学员字段' },
          { id: 'basic', name: '基础类型' },
        ]}
        chosen={tab}
        onChange={setTab}
      />
      {tab === 'basic' ? (
        <Scroll>
          <Rows>
            {(Object.keys(FIELD_TYPES) as FieldType[]).map((type) => (
              <ListRow key={type} title={FIELD_TYPES[type]} onPress={() => define(type)} />
            ))}
          </Rows>
        </Scroll>
      ) : (
        <Loaded {...presets}>
          {({ list = [] }) =>
            list.length ? (
              <>
                <Scroll>
                  <Rows>
                    {list.map((field) => {
                      const { refer_key, title = '' } = field;
                      // Ticks are kept by key, so a field without one could be neither marked nor
                      // submitted.
                      if (!refer_key) return null;
                      // Drawn ticked and faded, and without a press handler, so what the caller
                      // has can't be taken out from here.
                      const isThere = select_fields_refer_keys.includes(refer_key);
                      return (
                        <ListRow
                          key={refer_key}
                          title={title}
                          left={
                            <View style={isThere && styles.there}>
                              <CheckDisc on={isThere || chosen.includes(refer_key)} />
                            </View>
                          }
                          hideArrow
                          onPress={isThere ? undefined : () => toggle(field)}
                        />
                      );
                    })}
                  </Rows>
                </Scroll>
                <BottomBar>
                  <Button title="提交" onPress={submit} />
                </BottomBar>
              </>
            ) : (
              <Picture icon={ListChecks} text="预置字段都已添加">
                <View style={styles.other}>
                  <Button title="新建其他字段" onPress={() => setTab('basic')} />
                </View>
              </Picture>
            )
          }
        </Loaded>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ other: { width: 200, marginTop: 20 }, there: { opacity: 0.4 } });
