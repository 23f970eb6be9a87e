/*
 * Tests the host's components in a real browser, through what a user sees and does. Most open a
 * small screen, act on it by finding its texts, and compare the calls that reached a mock or a
 * list. Where animations or timers are involved they wait for the outcome, not for a fixed time.
 */
import {
  Alert,
  BackHandler,
  Keyboard,
  Modal,
  NativeModules,
  Pressable,
  RefreshControl,
  ScrollView,
  Text,
  TextInput,
  View,
} from 'rn-host';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { windowCount } from '../../shell/windows/windows';
import { app, openScreen } from '../../test/openPage';

test('a dialog keeps the focus and leaves by Escape', async () => {
  const close = vi.fn();
  await openScreen(() => (
    <>
      <TextInput placeholder="外面" />
      <Modal onRequestClose={close}>
        <TextInput placeholder="姓名" autoFocus />
        <TextInput placeholder="电话" />
      </Modal>
    </>
  ));
  const [name, phone] = [await app.sees('姓名'), await app.sees('电话')];
  expect(document.activeElement).toBe(name);
  // settleLayers makes the layer beneath inert only after its delay; until then Tab could still
  // get to the field outside.
  await vi.waitFor(() => expect(document.querySelector('[inert]')).toBeTruthy()); // it has slid in
  await userEvent.keyboard('{Tab}');
  expect(document.activeElement).toBe(phone);
  await userEvent.keyboard('{Tab}{Tab}');
  // Past the last field the focus may go anywhere but into the covered window.
  expect(document.activeElement).not.toHaveProperty('placeholder', '外面');
  (await app.sees('电话')).focus();
  await userEvent.keyboard('{Escape}');
  expect(close).toHaveBeenCalledOnce();
  // Escape has to close the dialog even when no element in it has the focus.
  Keyboard.dismiss(); // the focus is nowhere
  await userEvent.keyboard('{Escape}');
  expect(close).toHaveBeenCalledTimes(2);
});

test('keys press what fingers press, and only the innermost is pressed', async () => {
  const pressed: string[] = [];
  const press = (name: string) => () => void pressed.push(name);
  await openScreen(() => (
    <Pressable onPress={press('row')}>
      <Pressable role="button" onPress={press('button')}>
        <Text>按钮</Text>
      </Pressable>
      <Pressable role="checkbox" onPress={press('box')}>
        {({ pressed }) => <Text>{pressed ? '按下' : '选项'}</Text>}
      </Pressable>
      <Pressable role="button" disabled onPress={press('disabled')}>
        <Text>停用</Text>
      </Pressable>
    </Pressable>
  ));
  (await app.sees('按钮')).closest('button')?.focus();
  // Enter presses a real button, which the browser does itself. Tab then moves to the checkbox,
  // where Space goes through pressByKey.
  await userEvent.keyboard('{Enter}{Tab} ');
  await app.tap('选项');
  (await app.sees('停用')).click();
  // "box" comes once from Space and once from the tap. The disabled button doesn't answer and lets
  // its click through to the row, while the enabled ones keep theirs from it.
  expect(pressed).toEqual(['button', 'box', 'box', 'row']);

  const option = await app.sees('选项');
  // Only the pointer events are sent, without a click, so this follows the drawing of the pressed
  // state and not onPress. Both changes come after a short timer, hence the waiting.
  option.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
  await app.sees('按下');
  option.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }));
  await app.sees('选项');
});

// The children are three pieces, which Text joins into one string before MiddleText cuts it.
test('a line that does not fit loses its middle, and gets it back with more room', async () => {
  const [first, last] = ['2026-09-03', '2026-10-05'];
  await openScreen(() => (
    <View style={{ width: 100 }}>
      <Text numberOfLines={1} ellipsizeMode="middle">
        {first} ~ {last}
      </Text>
    </View>
  ));
  const line = await app.sees('2026');
  // The beginning and the very end must both survive the cut.
  await vi.waitFor(() => expect(line.textContent).toMatch(/^2026.*….*05$/));
  // The observer watches the parent, so widening that is enough to bring the whole text back.
  line.parentElement!.style.width = '300px';
  await app.sees(`${first} ~ ${last}`);
});

// onLayout makes the outer View use react-native-web's full version, as the plain one can't
// measure.
test('a box in a text stays in its line, and one that is asked tells its size', async () => {
  const tell = vi.fn();
  await openScreen(() => (
    <View onLayout={({ nativeEvent }) => tell(nativeEvent.layout.height)}>
      <Text style={{ lineHeight: 20 }}>
        前
        <View style={{ width: 8, height: 8 }} />后
      </Text>
    </View>
  ));
  // A height of 20 is exactly one line: a box that broke the text would make it taller. It is also
  // told just once.
  await expect.poll(() => tell.mock.calls).toEqual([[20]]);
});

// Back counts as the cancel button, so its onPress runs and "no" is recorded. The same alert is
// opened twice to show that it can be asked again after closing.
test('an alert says no to the back button and ends with its answer', async () => {
  const answer = vi.fn();
  const ask = () =>
    Alert.alert('不再需要？', '', [
      { text: '取消', style: 'cancel', onPress: () => answer('no') },
      { text: '删除', style: 'destructive', onPress: () => answer('yes') },
    ]);
  ask();
  await app.sees('不再需要？');
  BackHandler.press();
  await app.misses('不再需要？');
  ask();
  await app.tap('删除');
  await app.misses('不再需要？');
  expect(answer.mock.calls).toEqual([['no'], ['yes']]);
});

// The alert is opened first and the page after it, so the order of arrival alone would have the
// page leave first.
test('the back button leaves a dialog before the page under it, even one that came later', async () => {
  const { Page } = await import('../../src/app/Page');
  Alert.alert('上传失败', '', [{ text: '知道了', style: 'cancel' }]);
  await openScreen(() => (
    <Page>
      <Text>新页面</Text>
    </Page>
  ));
  await expect.poll(() => document.body.textContent).toContain('新页面');
  BackHandler.press();
  // One press took only the alert: the page is still there, and so is its single window.
  await app.sees('新页面');
  expect(windowCount()).toBe(1);
});

test('Android has room for three buttons', async () => {
  // The alert is to believe that it runs on Android, whatever the browser is.
  vi.spyOn(NativeModules.nativePublicModule, 'getSystem').mockReturnValue('android');
  Alert.alert(
    '选择',
    '',
    ['一', '二', '三', '四'].map((text) => ({ text })),
  );
  await app.sees('三');
  // Four buttons are given; the third is shown and the fourth is dropped.
  expect(app.count('四')).toBe(0);
});

test('a list is pulled down from its top to refresh it', async () => {
  const refresh = vi.fn();
  await openScreen(() => (
    <ScrollView refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}>
      <Text>第一行</Text>
      <View style={{ height: 3000 }} />
    </ScrollView>
  ));
  const row = await app.sees('第一行');
  // The content comes half as far as the finger, so 60 gives at most 30, short of the 50 that a
  // refresh needs.
  await app.pull('第一行', 60);
  expect(refresh).not.toHaveBeenCalled();
  await app.pull('第一行');
  expect(refresh).toHaveBeenCalledOnce();

  // Two levels above the text is the scroller. Once it is scrolled, followPull doesn't take the
  // same gesture for a pull, and the count stays at one.
  row.parentElement!.parentElement!.scrollTop = 100;
  await app.pull('第一行');
  expect(refresh).toHaveBeenCalledOnce();
});

// Going from the first field to the second must not be heard as a hide and another show; only
// dismissing, which leaves no field in focus, hides the keyboard.
test('the keyboard comes with a field and goes without one', async () => {
  const heard: string[] = [];
  for (const name of ['keyboardDidShow', 'keyboardDidHide'] as const) {
    Keyboard.addListener(name, () => heard.push(name));
  }
  await openScreen(() => (
    <>
      <TextInput placeholder="姓名" />
      <TextInput placeholder="电话" />
    </>
  ));
  (await app.sees('姓名')).focus();
  (await app.sees('电话')).focus();
  Keyboard.dismiss();
  expect(heard).toEqual(['keyboardDidShow', 'keyboardDidHide']);
});
