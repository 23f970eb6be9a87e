/*
 * Edits the name and values of one attribute on a copy of its own and hands the result to
 * `didUpdate` only on confirming; leaving the page otherwise changes nothing. Values can be added,
 * dragged, retyped and removed as far as `can_edit` and `can_delete` allow, and a refusal shows
 * the value's own message. Empty rows may stand while typing and are dropped at the end.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { ask } from '../../common/ask';
import { AddRow } from '../../common/controls/AddRow';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { DragRows } from '../../common/list/DragRows';
import type { EditedAttribute, EditedValue } from './EditedAttribute';

interface Props {
  /** Empty, a new one is made. */
  attribute?: Partial<EditedAttribute>;
  /** Gets it once it is done. */
  didUpdate?: (attribute: EditedAttribute) => void;
}

/**
 * A new value has no id yet, so `order_index` tells it apart. The random part keeps two values
 * made in the same millisecond distinct.
 */
const newValue = (): EditedValue => ({
  title: '',
  can_edit: true,
  can_delete: true,
  order_index: `${Date.now()}${Math.random()}`,
});
/**
 * The title comes last because it changes with each letter typed, and a key should hold still
 * meanwhile.
 */
const keyOf = ({ id, order_index, title }: EditedValue) => id ?? order_index ?? title;

/** A colour, a size and the like, with its values in their order. */
export default function AddOrEditAttribute({ attribute = {}, didUpdate }: Props) {
  const goBack = useGoBack();
  const [title, setTitle] = useState(attribute.title ?? '');
  // A new attribute starts with one empty row. The function form keeps `newValue` from running at
  // each render.
  const [values, setValues] = useState(() => attribute.sundry_attribute_values ?? [newValue()]);
  // The value added last, whose input takes the focus. It is undefined at first, and the `!!added`
  // test below keeps values without an `order_index` from matching that.
  const [added, setAdded] = useState<EditedValue['order_index']>();
  const tellWhy = ({ error_msg }: EditedValue) => error_msg && toast(error_msg);

  function add() {
    const value = newValue();
    setAdded(value.order_index);
    setValues([...values, value]);
  }
  async function remove(value: EditedValue) {
    if (!value.can_delete) return tellWhy(value);
    if (await ask('是否移除此规格?', { destructive: true })) {
      // The list may have changed while the question was open, so the latest one is filtered, and
      // by key, since retyping replaces the object.
      setValues((all) => all.filter((one) => keyOf(one) !== keyOf(value)));
    }
  }

  function confirm() {
    if (!title) return toast('请输入规格属性名称');
    if (title.length > 10) return toast('规格属性名称不能超过10个字');
    // Emptying a title amounts to removing the value, so one that may not be removed stops here.
    // This has to come before the empty ones are dropped, or it would vanish without a word.
    const lost = values.find((one) => !one.title && !one.can_delete);
    if (lost) return tellWhy(lost);
    const kept = values.filter((one) => one.title);
    const titles = kept.map((one) => one.title);
    if (titles.some((one) => one.length > 7)) return toast('规格值不能超过7个字');
    if (!titles.length) return toast('请至少添加一个规格值');
    // `indexOf` gives the first place of a title: in 白, 黑, 白 the last stands at 2 but is found at
    // 0, so 白 is reported.
    const twice = titles.find((one, place) => titles.indexOf(one) < place);
    if (twice) return toast(`规格值不能重复(${twice})`);
    // Counted without the empty rows: 25 named values and an empty one pass.
    if (titles.length > 25) return toast('最多添加25个规格值');
    // The spread keeps the id of a stored attribute. The values go back in the order they were
    // dragged into.
    didUpdate?.({ ...attribute, title, sundry_attribute_values: kept });
    goBack();
  }

  return (
    <Page
      title={attribute.title ? '编辑规格属性' : '添加规格属性'}
      right={<HeaderButton title="确定" onPress={confirm} />}
    >
      <Scroll>
        <Rows>
          <Row>
            <TextInput
              style={styles.input}
              value={title}
              onChangeText={setTitle}
              placeholder={'输入规格属性,如"颜色"或"尺寸"'}
              placeholderTextColor={color.hint}
              returnKeyType="done"
            />
          </Row>
        </Rows>
        <DragRows
          items={values}
          idOf={keyOf}
          onMoved={setValues}
          row={(value, handle) => (
            <Row left={<RemoveButton label={`移除${value.title}`} onPress={() => remove(value)} />}>
              {value.can_edit ? (
                <TextInput
                  autoFocus={!!added && value.order_index === added}
                  style={styles.input}
                  value={value.title}
                  onChangeText={(typed) =>
                    setValues(values.map((one) => (one === value ? { ...one, title: typed } : one)))
                  }
                  placeholder="插入规格值,如白色"
                  placeholderTextColor={color.hint}
                  returnKeyType="done"
                />
              ) : (
                <Text style={styles.fixed} onPress={() => tellWhy(value)}>
                  {value.title}
                </Text>
              )}
              {handle}
            </Row>
          )}
        />
        <Rows>
          <AddRow title="添加规格值" onPress={add} />
        </Rows>
      </Scroll>
    </Page>
  );
}

/**
 * `minWidth: 0` lets a long text shrink within its row. Fixed values share these measures, so they
 * line up with the inputs.
 */
const input = { ...text.row, flex: 1, minWidth: 0, paddingVertical: 16 };
const styles = StyleSheet.create({ input, fixed: { ...input, color: color.mute } });
