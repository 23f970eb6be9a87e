/*
 * Lets an eight-digit entry code be typed and the customer behind it be admitted. The code is
 * looked up with its last digit or by the button, and the booking found is shown in
 * CourtEntryVerifyPassModal, which sends the entry. After an entry the page emits an event for the
 * record list and returns there; if the sheet is merely closed, the code stays in the field.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { emit } from '../../app/events';
import { color, layout, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { IS_IOS } from '../../app/NativeUtils/system';
import { popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { TextInput } from '../../app/TextInput';
import { useModal } from '../../app/useModal';
import { qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { Button } from '../../common/controls/Button';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { getBookingInfo } from '../CourtEntryApi';
import { CourtEntryVerifyPassModal } from './CourtEntryVerifyPassModal';

const LENGTH = 8;

/** Finds a booking by the digits that the customer reads out. */
export default function CourtEntryInputCode() {
  const navigation = useNavigation();
  const openModal = useModal();
  const [code, setCode] = useState('');

  // The last digit and the button can both start a check, hence the guard that lets one run at a
  // time.
  const check = useOneAtATime(async (passcode: string) => {
    Keyboard.dismiss();
    // The button passes on whatever is typed, so an empty or short code ends here without a
    // request.
    if (passcode.length !== LENGTH) return toast('请输入有效入场码');
    const info = await getBookingInfo({ passcode });
    const way = 'manual';
    if (!(await openModal(CourtEntryVerifyPassModal, { passcode, way, info }))) return;
    emit('refresh_court_entry_record_list');
    // The scanner may lie between this page and the list, so the target is named instead of going
    // back one step.
    popToPage(navigation, 'court_entry');
  });
  // Typing 04-82-61-53 gives 04826153, and digits beyond the eighth are cut off. The check gets
  // digits directly, because code still holds the old value until the next render.
  function type(typed: string) {
    const digits = qxNumberRegex(typed, 0, true).slice(0, LENGTH);
    setCode(digits);
    if (digits.length === LENGTH) check(digits);
  }

  return (
    <Page>
      <Scroll>
        <View style={styles.card}>
          <TextInput
            style={[styles.input, !!code && styles.code]}
            value={code}
            onChangeText={type}
            accessibilityLabel="入场码"
            placeholder="输入入场码"
            placeholderTextColor={color.hint}
            keyboardType="number-pad"
            returnKeyType="done"
            autoCorrect={false}
            spellCheck={false}
            autoFocus={IS_IOS}
          />
        </View>
        <View style={styles.button}>
          <Button title="确定" onPress={() => check(code)} />
        </View>
      </Scroll>
    </Page>
  );
}

/**
 * The large, spaced style called code applies only once something is typed, so the placeholder
 * keeps the smaller row style.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, paddingHorizontal: space.inside },
  input: { ...text.row, height: 72, textAlign: 'center' },
  code: { ...text.figure, letterSpacing: 4 },
  button: { marginTop: 8, marginHorizontal: 20 },
});
