/*
 * Edits the options of a field as rows that can be typed in, dragged and removed. The list belongs
 * to the caller: each change builds a new array and hands it to `onChange`, and the rows follow
 * when it comes back as `options`. The one thing remembered here is which row was added last, so
 * that it takes the focus.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { TextInput } from '../../app/TextInput';
import type { FieldOption } from '../../common/CustomFieldDef';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { DragRows } from '../../common/list/DragRows';
import { AddFieldButton } from './AddFieldButton';

interface Props {
  options: FieldOption[];
  onChange: (options: FieldOption[]) => void;
}

/** What can be chosen in a field, in its order. */
export function OptionRows({ options, onChange }: Props) {
  const [added, setAdded] = useState<FieldOption['id']>();
  function add() {
    // Time and a random number together keep ids apart even when two options are added within one
    // millisecond. Rows are told apart by this id, since new options all start with the same empty
    // value.
    const id = `local_${Date.now()}${Math.random()}`;
    setAdded(id);
    onChange([...options, { id, value: '' }]);
  }
  return (
    <>
      <DragRows
        items={options}
        idOf={({ id = '' }) => id}
        onMoved={onChange}
        row={(option, handle) => (
          <Row
            left={
              <RemoveButton
                label={`删除选项${option.value}`}
                onPress={() => onChange(options.filter((one) => one !== option))}
              />
            }
          >
            <TextInput
              autoFocus={option.id === added}
              value={option.value}
              onChangeText={(value) =>
                onChange(options.map((one) => (one === option ? { ...one, value } : one)))
              }
              placeholder="请输入"
              placeholderTextColor={color.hint}
              returnKeyType="done"
              style={styles.input}
            />
            {handle}
          </Row>
        )}
      />
      <AddFieldButton title="新增选项" onPress={add} />
    </>
  );
}

const styles = StyleSheet.create({
  input: { ...text.row, flex: 1, minWidth: 0, paddingVertical: 16 },
});
