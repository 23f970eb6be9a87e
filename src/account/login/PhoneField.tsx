/*
 * Shows a dialling code button, a number field and, once something is typed, a button that clears
 * it. The parent owns the number and the code; edits go up through `onChange` and come back as
 * `phone`. The parent also holds the ref, through which it can focus the field while this
 * component takes the focus away when Android hides its keyboard.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import { type RefObject, useEffect } from 'react';
import { Keyboard, StyleSheet, type TextInputInstance, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, HAIRLINE, text } from '../../app/look';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { DownMark } from '../../common/controls/DownMark';

interface Props {
  /**
   * Created by the parent. It is empty while no input is mounted, so it must be read with care.
   */
  ref: RefObject<TextInputInstance | null>;
  autoFocus: boolean;
  phone: string;
  /**
   * Receives the text after `qxNumberRegex` has filtered it, or an empty string from the clear
   * button.
   */
  onChange: (phone: string) => void;
  /**
   * Called by the keyboard's submit key.
   */
  onSubmit: () => void;
  /** The dialling code. */
  code: string;
  /**
   * Choosing another country is left to the parent; `code` only changes when it passes a new one.
   */
  onPressCode: () => void;
}

/** A dialling code, and the number that follows it. */
export function PhoneField({ ref, autoFocus, phone, onChange, onSubmit, ...country }: Props) {
  useEffect(() => {
    // On other systems no listener is added, so there is none to remove.
    if (!IS_ANDROID) return;
    // The field keeps its focus there, and the next tap would bring no keyboard.
    const listener = Keyboard.addListener('keyboardDidHide', () => ref.current?.blur());
    // Without this, each mount would leave a listener behind that still runs after the field has
    // gone.
    return () => listener.remove();
  }, [ref]);

  return (
    <View style={styles.row}>
      <CustomButton
        style={styles.code}
        hideShadowView
        accessibilityLabel={`国家和地区，+${country.code}`}
        onPress={country.onPressCode}
      >
        <Text style={styles.codeText}>+{country.code}</Text>
        <DownMark />
      </CustomButton>
      <View style={styles.between} />
      <TextInput
        ref={ref}
        autoFocus={autoFocus}
        style={[styles.field, phone ? text.lessonTime : text.row]}
        value={phone}
        onChangeText={(typed) => onChange(qxNumberRegex(typed))}
        onSubmitEditing={onSubmit}
        placeholder="请输入手机号"
        placeholderTextColor={color.hint}
        keyboardType="number-pad"
        autoComplete="tel-national"
        testID="login-phone-input"
      />
      {!!phone && (
        <CustomButton
          hideShadowView
          hitSlop={11}
          accessibilityLabel="清空"
          onPress={() => onChange('')}
        >
          <CircleX size={22} strokeWidth={1.85} color={color.card} fill={color.arrow} />
        </CustomButton>
      )}
    </View>
  );
}

/**
 * The field fills the width that the code and the clear button leave. `minWidth: 0` lets it shrink
 * below its content's width, so a long number can't push the clear button out of the row. The code
 * button and the field share the row's height of 60, which makes the full height tappable.
 */
const styles = StyleSheet.create({
  row: {
    height: 60,
    marginTop: 20,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: HAIRLINE,
    borderColor: color.line,
  },
  code: { height: 60, paddingRight: 16, gap: 7, flexDirection: 'row', alignItems: 'center' },
  codeText: { ...text.dayFigure, fontSize: 20 },
  between: { width: HAIRLINE, height: 20, backgroundColor: color.line },
  field: { flex: 1, minWidth: 0, height: 60, paddingHorizontal: 16 },
});
