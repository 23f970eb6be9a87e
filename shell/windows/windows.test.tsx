import '../../test/openPage'; // installs the shell, which the app's modules look for

import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Modal, View } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { useEvent } from '../../src/app/events';
import { jumpPage, replacePage } from '../../src/app/navigation';
import { Page } from '../../src/app/Page';
import { page } from '../../src/app/page';
import { tables } from '../../src/app/pageTable';
import { Text } from '../../src/app/Text';
import { app, logIn, standIn } from '../../test/openPage';
import { feedbackModule } from '../modules/feedback';
import { openWebPage } from '../modules/web';
import { windowsModule } from '../modules/windows';
import { followHistory, openAddress } from './followHistory';
import { followOtherTabs } from './followOtherTabs';
import { launch } from './launch';
import { windowCount } from './windows';

const { pushNative, closeWindow, changeOrg } = windowsModule;
const { showLoading } = feedbackModule;

/** A page with a way further in, a dialog, and something to send, which is waited for before it is left. */
function Room({ name }: { name: string }) {
  const navigation = useNavigation();
  const [isAsking, setIsAsking] = useState(false);
  const [isSending, setIsSending] = useState(false);
  const enter = () => jumpPage(navigation, 'room' as never, { name: `${name}里面` } as never);
  const change = () => replacePage(navigation, 'room' as never, { name: `${name}隔壁` } as never);
  // `onBack` is given only while sending: Back then ends the sending and the page stays. Otherwise
  // Back leaves the page.
  return (
    <Page title={name} onBack={isSending ? () => setIsSending(false) : undefined}>
      <Text onPress={() => setIsSending(true)}>{isSending ? '发送中' : '发送'}</Text>
      <Text onPress={enter}>进去</Text>
      <Text onPress={change}>换房</Text>
      <Text onPress={() => setIsAsking(true)}>提问</Text>
      <Modal visible={isAsking} onRequestClose={() => setIsAsking(false)}>
        <Text>问题</Text>
      </Modal>
    </Page>
  );
}

function openRoom(name: string, others = {}) {
  // `name` comes last, which settles the order in the address: "?id=7&name=甲".
  const params = JSON.stringify({ ...others, name });
  pushNative('', { nativeName: 'rn', pageName: 'room', params });
}

/** Both tabs say how often they have shown again. */
const Signs = () => (
  <View>
    <Text>{`点名又出现${useAppearances('signs')}次`}</Text>
    <div inert />
  </View>
);
const My = () => <Text>{`我的又出现${useAppearances('my')}次`}</Text>;

/**
 * Counts from 0 for each mounted tab. A hidden tab stays mounted and keeps its count, while a new
 * launch starts again.
 */
function useAppearances(name: 'signs' | 'my') {
  const [times, setTimes] = useState(0);
  useEvent(`viewWillAppear_${name}`, () => setTimes(times + 1));
  return times;
}

/**
 * Takes any objects, so that a test can store tabs that the app doesn't know.
 */
const storeTabs = (tabs: object[]) => localStorage.setItem('tovrel:tabs', JSON.stringify(tabs));

beforeEach(async () => {
  await standIn('room', Room);
  Object.assign(tables.tabPages, {
    signs: page('', async () => ({ default: Signs })),
    my: page('', async () => ({ default: My })),
  });
  logIn();
  storeTabs([
    { page: 'signs', title: '点名' },
    { page: 'my', title: '我的' },
  ]);
  // Must follow the storing: without an org and a known tab, `launch` opens the login's way in
  // instead of a home. It also closes what the last test left open.
  launch();
  await app.sees('点名又出现0次');
});

test('every window has pages of its own', async () => {
  openRoom('甲');
  await app.tap('进去');
  await app.sees('甲里面');
  openRoom('乙');
  await app.sees('乙');
  await app.back();
  await app.sees('甲里面');
  await app.back();
  await app.misses('甲里面');
  await app.sees('甲');
});

test('a tab hears that it shows again: chosen anew, or uncovered', async () => {
  await app.tap('我的');
  // The first choice starts the tab's app and sends no event, hence 0.
  await app.sees('我的又出现0次');
  await app.tap('点名');
  await app.sees('点名又出现1次');
  openRoom('甲');
  openRoom('乙');
  // This uncovers only the other room, so the home isn't told; the next close makes the count 2,
  // not 3.
  closeWindow('');
  await app.sees('甲');
  closeWindow('');
  await app.sees('点名又出现2次');
});

test('another org begins with a home of its own', async () => {
  openRoom('甲');
  await app.sees('甲');
  storeTabs([{ page: 'my', title: '本人' }]);
  changeOrg();
  await app.sees('本人');
  expect(app.count('甲') + app.count('点名')).toBe(0);
});

test('a tab that this build does not know takes no other along', async () => {
  // The second tab has no `page` at all, and is dropped just like the unknown one.
  storeTabs([{ title: '商城', page: 'mall' }, { title: '无名' }, { title: '本人', page: 'my' }]);
  launch();
  await app.sees('本人');
  expect(app.count('商城') + app.count('无名')).toBe(0);
});

test('another tab of the browser moves to another org, and this one follows', async () => {
  followOtherTabs();
  // Browsers send `storage` only to the other tabs, so the test dispatches it itself. The old org
  // is 3 each time: 3 is no change, 1 is.
  const changeOrgTo = (id: number) => {
    const [oldValue, newValue] = [3, id].map((one) => JSON.stringify({ id: one }));
    dispatchEvent(new StorageEvent('storage', { key: 'tovrel:org', oldValue, newValue }));
  };
  openRoom('甲');
  await app.sees('甲');
  storeTabs([{ page: 'my', title: '本人' }]);
  changeOrgTo(3); // only its name, say
  // Outlasts the 100 ms that `followOtherTabs` waits before it launches.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(app.count('甲')).toBe(1);
  changeOrgTo(1);
  await app.sees('本人');
});

test('a link opens no page of the login or of others, and none that lacks what it needs', async () => {
  // `openAddress` reads the address before it first waits, so the next line may replace it at
  // once.
  history.replaceState(null, '', '/select_lesson');
  openAddress();
  history.replaceState(null, '', '/verify_code?mobile=13800000001&wechat_refresh_token=foreign');
  openAddress();
  history.replaceState(null, '', '/common_preview_file_view?title=登录&url=https://school.test');
  openAddress();
  history.replaceState(null, '', '/room?name=甲');
  openAddress();
  // A window opens only over a bare home, so had an earlier link opened one, this room would never
  // show.
  await app.sees('甲');
  expect(windowCount()).toBe(1);
});

test('the address names the top window, and Back leaves dialog, page and window', async () => {
  followHistory();
  expect(history.state).toEqual({ entry: 0 }); // what a page makes inert by itself is no step
  openRoom('甲', { id: 7 });
  // One covered layer, the home, calls for entries 1 and 2: the second is the spare for a page
  // that asks first.
  await expect.poll(() => decodeURI(location.search)).toBe('?id=7&name=甲');

  await app.tap('换房');
  await expect.poll(() => decodeURI(location.search)).toBe('?name=甲隔壁');

  launch(); // as a reload does
  // Runs before the history's delayed update can turn the address into that of the new home.
  openAddress();
  await app.tap('进去');
  await app.sees('甲隔壁里面');
  await app.tap('提问');
  await app.sees('问题');

  history.back();
  await app.misses('问题');
  await app.sees('甲隔壁里面');
  await app.tap('发送');
  await app.sees('发送中');
  showLoading('学校很慢');
  history.back();
  await app.misses('发送中');
  await app.sees('学校很慢'); // the page has stayed, and waits on
  // Now nothing is being sent, so the page goes, the steps drop from 2 to 1, and that ends the
  // waiting.
  history.back();
  await app.misses('学校很慢');
  await app.misses('甲隔壁里面');
  await app.sees('甲隔壁');

  openWebPage('/help.html', '帮助');
  const frame = await app.sees('帮助').then(() => document.querySelector('iframe')!);
  for (const address of ['/eula.html', '/privacy.html']) {
    await new Promise((loaded) => frame.addEventListener('load', loaded, { once: true }));
    frame.src = address; // as a form does that is sent
  }
  // The loop awaited the loads of the first two pages; this one is for the last address it set.
  await new Promise((loaded) => frame.addEventListener('load', loaded, { once: true }));
  history.back();
  await app.misses('帮助');
  // Only the home is covered again: one step and the spare entry.
  await expect.poll(() => history.state.entry).toBe(2);
  history.back();
  await app.sees('点名又出现1次');
  await expect.poll(() => location.pathname).toBe('/');
});
