/*
 * Shows a dialog with one field and two buttons, and answers with the text or, if cancelled, with
 * nothing. What is typed on a number pad is filtered before it becomes the text. The button and
 * the return key both run `confirm`, which turns away a blank text and leaves the rest to
 * `onConfirm`; closing happens only through the function handed to that. The dialog then fades out
 * before it reports that it is gone.
 */
import { useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { Glide } from '../../app/Glide';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, HAIRLINE, radius, text as type } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { type Closable, useOpened } from '../../app/useModal';
import { useModalFocus } from '../../app/useModalFocus';
import { qxNumberRegex, unlessAbove } from '../CommonUtils/numberInput';
import { useSubmit } from '../form/useSubmit';

interface Props
  extends Closable<string>,
    Pick<TextInputProps, 'placeholder' | 'multiline' | 'maxLength'> {
  /**
   * Also read out as the label of the field, which has no other.
   */
  title: string;
  /** A line under the title. */
  note?: string;
  /** What the field holds at first. */
  text?: string;
  /** The two pads let only a number through. */
  keyboardType?: 'default' | 'number-pad' | 'decimal-pad';
  /** How many decimal places the number keeps. */
  dot_num?: number;
  /** A larger number isn't taken, and a toast says so. */
  max?: number;
  /**
   * Lets a blank text through to `onConfirm`, which can still refuse it by not calling
   * `closeModal`.
   */
  isEnableEmpty?: boolean;
  /** Checks and applies the text. The dialog stays open until this calls `closeModal`. */
  onConfirm?: (text: string, closeModal: () => void) => unknown;
}

/**
 * Asks for one short text, and answers with it:
 *
 *   const name = await openModal(CommonAlertInput, { title: '修改名称', text: goods.name });
 */
export function CommonAlertInput({
  title,
  note,
  placeholder,
  multiline,
  maxLength,
  keyboardType = 'default',
  dot_num = 0,
  max = Infinity,
  isEnableEmpty,
  onConfirm = (_, closeModal) => closeModal(),
  close,
  ...given
}: Props) {
  // `leaving` turns the fade back to 0, and `gone` is called at its end. Fading in ends as well,
  // so that call depends on `leaving`.
  const { leaving, gone } = useOpened();
  // The given text is read once, when the dialog opens, and isn't filtered. Afterwards, with a
  // number pad, each change is cleaned by `qxNumberRegex` and then passed with `max` and this
  // present text to `unlessAbove`, whose result is what the field shows next.
  const [text, setText] = useState(given.text ?? '');

  // Waits for `onConfirm`, so `useSubmit` sees the whole course of it, and also its failure. An
  // `onConfirm` that throws before calling `closeModal` leaves the dialog open with the text in
  // it.
  const confirm = useSubmit(async () => {
    // Trimmed only for this check: three spaces are refused, but ' a ' is passed on with its
    // spaces.
    if (!text.trim() && !isEnableEmpty) return toast('请输入内容');
    // The answer is the text as it was when confirmed, even if more is typed while `onConfirm` is
    // still waiting. Without an `onConfirm` from the owner, the default closes at once with that
    // text.
    await onConfirm(text, () => close(text));
  });

  return (
    <ModalFrame leaving={leaving} onBack={close}>
      <Glide
        fade
        from={0}
        to={leaving ? 0 : 1}
        ms={150}
        onEnd={() => leaving && gone()}
        style={styles.room}
      >
        <View style={[styles.box, multiline && styles.wide]}>
          <View style={styles.top}>
            <Text style={styles.title}>{title}</Text>
            {!!note && <Text style={styles.note}>{note}</Text>}
          </View>
          <TextInput
            {...useModalFocus()}
            style={[styles.input, multiline && styles.lines]}
            multiline={multiline}
            maxLength={maxLength}
            value={text}
            onChangeText={(typed) =>
              setText(
                keyboardType === 'default'
                  ? typed
                  : unlessAbove(qxNumberRegex(typed, dot_num), max, text),
              )
            }
            accessibilityLabel={title}
            placeholder={placeholder}
            placeholderTextColor={color.hint}
            keyboardType={keyboardType}
            returnKeyType="done"
            submitBehavior="submit"
            onSubmitEditing={confirm}
          />
          <View style={styles.buttons}>
            <CustomButton style={styles.button} onPress={() => close()}>
              <Text style={styles.label}>{LocalizedString('取消')}</Text>
            </CustomButton>
            <View style={styles.between} />
            <CustomButton style={styles.button} onPress={confirm}>
              <Text style={styles.label}>{LocalizedString('确定')}</Text>
            </CustomButton>
          </View>
        </View>
      </Glide>
    </ModalFrame>
  );
}

/**
 * With `multiline`, `wide` and `lines` come after the basic styles and win over them: the box
 * grows from 65% to 80% of the width and the field from 44 to 87 in height. `textAlignVertical`
 * makes Android begin the text at the top. The box hides what overflows, which keeps the buttons
 * within its round corners.
 */
const styles = StyleSheet.create({
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { width: '65%', borderRadius: radius.sheet, overflow: 'hidden', backgroundColor: color.bg },
  wide: { width: '80%' },
  top: { margin: 20, marginBottom: 16, gap: 4 },
  title: { ...type.sheetTitle, textAlign: 'center' },
  note: { ...type.body, color: color.ink2, textAlign: 'center' },
  input: {
    ...type.row,
    height: 44,
    marginHorizontal: 20,
    marginBottom: 20,
    paddingHorizontal: 12,
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
  lines: { height: 87, paddingVertical: 10, textAlignVertical: 'top' },
  buttons: { flexDirection: 'row', borderTopWidth: HAIRLINE, borderColor: color.line },
  between: { width: HAIRLINE, backgroundColor: color.line },
  button: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  label: { ...type.row, color: color.blue },
});
