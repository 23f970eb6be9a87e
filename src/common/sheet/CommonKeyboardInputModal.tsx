/*
 * Keeps what is typed as text and hands it back as a number. The field starts with the present
 * count, every edit is filtered and limited before it is stored, and "确认" converts the stored text
 * and closes the modal with it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, text as type } from '../../app/look';
import { TextInput } from '../../app/TextInput';
import type { Closable } from '../../app/useModal';
import { useModalFocus } from '../../app/useModalFocus';
import { isEqualMaxValue, qxNumberRegex } from '../CommonUtils/numberInput';
import { Button } from '../controls/Button';
import { SheetSurface } from './SheetSurface';

interface Props extends Closable<number> {
  count: number;
  placeholder?: string;
  /** A larger number becomes this one. */
  maxNumber?: number;
}

/** Asks for a count on top of the keyboard, in place of many presses of plus. An empty field is 0. */
export function CommonKeyboardInputModal({ count, placeholder, maxNumber, close }: Props) {
  // Text and not a number, so that the field can be empty while someone retypes. `count` is read
  // at the first render only; a later change of it does not reach the field.
  const [text, setText] = useState(`${count}`);
  // The limit falls back to 99 when `maxNumber` is left out or 0.
  return (
    <SheetSurface>
      <View style={styles.row}>
        <TextInput
          {...useModalFocus()}
          style={styles.field}
          value={text}
          onChangeText={(typed) => setText(isEqualMaxValue(qxNumberRegex(typed), maxNumber || 99))}
          placeholder={placeholder}
          placeholderTextColor={color.hint}
          keyboardType="number-pad"
        />
        <View style={styles.button}>
          <Button title="确认" onPress={() => close(Number(text))} />
        </View>
      </View>
    </SheetSurface>
  );
}

const styles = StyleSheet.create({
  row: { padding: space.inside, paddingBottom: 0, gap: 12, flexDirection: 'row' },
  field: {
    ...type.dayFigure,
    flex: 1,
    minWidth: 0,
    height: 48,
    paddingHorizontal: space.inside,
    borderRadius: 24,
    backgroundColor: color.bg,
  },
  button: { width: 104 },
});
