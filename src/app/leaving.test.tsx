import { useNavigation } from '@react-navigation/native';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { useJoining } from '../lessons/conflicts/useJoining';
import { get, post, unlessLeft } from './api';
import { toast } from './NativeUtils/feedback';
import { jumpPage, layPages, popToPage, replacePage } from './navigation';
import { Page } from './Page';
import { Text } from './Text';

const CHECK = 'GET /check';
const SAVE = 'POST /save';

/** A page that another one like it may lie over. */
function Form({ isSecond = false }) {
  const navigation = useNavigation();
  const { accepts } = useJoining();
  const ways = {
    打开: () => jumpPage(navigation, 'about_us'),
    替换: () => replacePage(navigation, 'about_us'),
    叠上: () => layPages(navigation, 1, { name: 'about_us' }),
    回到: () => popToPage(navigation, 'about_us'),
    保存: async () => (await accepts({})) && post('/save'),
  };
  const open = () => jumpPage(navigation, 'test_screen' as never, { isSecond: true } as never);
  return (
    <Page title={isSecond ? '第二页' : '第一页'}>
      <Text onPress={open}>下一页</Text>
      {Object.entries(ways).map(([name, goOn]) => (
        <Text key={name} onPress={() => get('/check').then(goOn)}>
          {name}
        </Text>
      ))}
    </Page>
  );
}

test('a page that was left before a reply came opens, replaces and sends nothing', async () => {
  app.answer(CHECK, () => ({}));
  app.answer(SAVE, () => ({}));
  await openScreen(Form);
  for (const way of ['打开', '替换', '叠上', '回到', '保存']) {
    await app.tap('下一页');
    await app.sees('第二页');
    const letThrough = app.hold(CHECK);
    await app.tap(way);
    await app.back();
    await app.sees('第一页');
    await letThrough();
    expect(app.count('第一页'), way).toBe(1);
  }
  await app.tap('保存');
  await expect.poll(() => app.requests(SAVE)).toHaveLength(1);

  const letThrough = app.hold(CHECK);
  await app.tap('保存');
  await app.back();
  await app.windowClosed();
  await new Promise((gone) => setTimeout(gone, 300));
  await letThrough();
  expect(app.requests(SAVE)).toHaveLength(1);
});

test.for([true, false])(
  'an upload that ends after its page was left (%s) is followed by nothing',
  async (isLeft) => {
    const upload = Promise.withResolvers<void>();
    const send = () => unlessLeft(upload.promise).then(() => toast('已上传'));
    await openScreen(() => (
      <Page>
        <Text onPress={send}>上传</Text>
      </Page>
    ));
    await app.tap('上传');
    if (isLeft) await app.back();
    if (isLeft) await app.windowClosed();
    upload.resolve();
    await new Promise((over) => setTimeout(over, 50));
    expect(app.toasts).toEqual(isLeft ? [] : ['已上传']);
  },
);
