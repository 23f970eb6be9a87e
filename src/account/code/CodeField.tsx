/*
 * Draws a short code as a row of cells while one transparent text field over them does the typing.
 * The parent owns the code; taps and typing only propose a new one through onChange. Focus is kept
 * here, because it decides whether the next empty cell shows a cursor.
 */
import { type Ref, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, type TextInputInstance, View } from 'react-native';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { qxMobileRegex } from '../../common/CommonUtils/numberInput';
import { fromSms } from './fromSms';

/**
 * The page that logs in compares against this too, so cells, clipping and sending agree on when a
 * code is complete.
 */
export const LENGTH = 4;
const CELL = 60;
const GAP = 16;

interface Props {
  ref: Ref<TextInputInstance>;
  code: string;
  onChange: (code: string) => void;
  editable: boolean;
}

/** A digit to a cell. The field itself lies over them unseen, so that pasting works as ever. */
export function CodeField({ ref, code, onChange, editable }: Props) {
  const [isFocused, setIsFocused] = useState(false);

  /** Begins anew from the cell that is touched. */
  function touch({ nativeEvent }: GestureResponderEvent) {
    // A cell and the gap after it take 76 points, so a touch at 180 gives floor(2.37), cell 2, and
    // "0875" becomes "08". A touch in a gap counts for the cell before it.
    const cell = Math.floor(nativeEvent.locationX / (CELL + GAP));
    if (editable && cell < code.length) onChange(code.slice(0, cell));
    // Refusing the responder lets the same touch go on to the text field, which then takes the
    // focus.
    return false;
  }

  return (
    <View style={styles.cells} onStartShouldSetResponderCapture={touch}>
      {Array.from({ length: LENGTH }, (_, cell) => {
        // With all four digits typed no cell matches, so the cursor disappears.
        const isNext = isFocused && cell === code.length;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
          <View key={cell} style={[styles.cell, isNext && styles.next]} aria-hidden>
            {isNext ? (
              <View style={styles.cursor} />
            ) : (
              <Text style={styles.digit}>{code[cell]}</Text>
            )}
          </View>
        );
      })}
      <TextInput
        ref={ref}
        style={styles.field}
        value={code}
        onChangeText={(typed) => onChange(qxMobileRegex(typed).slice(0, LENGTH))}
        editable={editable}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        {...fromSms}
        caretHidden
        accessibilityLabel="验证码"
        testID="my-code-input"
      />
    </View>
  );
}

/**
 * CELL and GAP serve both this layout and the touch arithmetic; sizes written here by hand would
 * make taps cut the code at the wrong digit.
 */
const styles = StyleSheet.create({
  cells: { flexDirection: 'row', alignSelf: 'flex-start', gap: GAP },
  cell: {
    width: CELL,
    height: CELL,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.edge,
    borderRadius: radius.sheet,
  },
  next: { borderColor: color.blue },
  cursor: { width: 2, height: 24, borderRadius: 1, backgroundColor: color.blue },
  digit: text.figure,
  field: { ...StyleSheet.absoluteFill, color: 'transparent' },
});
