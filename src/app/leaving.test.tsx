import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { stopWaiting } from '../../shell/modules/feedback';
import { app, openScreen } from '../../test/openPage';
import { ask } from '../common/ask';
import { LongText } from '../common/form/LongText';
import { useSubmit } from '../common/form/useSubmit';
import { useLoad } from '../common/load/useLoad';
import { useJoining } from '../lessons/conflicts/useJoining';
import { get, LOADING, post, unlessLeft } from './api';
import { lastFront } from './front';
import { toast } from './NativeUtils/feedback';
import { jumpPage, layPages, popToPage, replacePage } from './navigation';
import { Page } from './Page';
import { Text } from './Text';

const CHECK = 'GET /check';
const POST = 'POST /check';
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

/** A page that sends something in two steps, and asks in between if the server does. */
function Sending() {
  async function send() {
    const { need_more_info } = await post<{ need_more_info?: string }>('/check', {}, LOADING);
    if (!need_more_info || (await ask(need_more_info))) await post('/save', {}, LOADING);
  }
  return (
    <Page title="表单">
      <Text onPress={send}>提交</Text>
    </Page>
  );
}

test('back waits for what is being sent, with all that follows', async () => {
  app.answer(POST, () => ({}));
  app.answer(SAVE, () => ({}));
  await openScreen(Sending);
  const letThrough = app.hold(POST);
  await app.tap('提交');
  BackHandler.press();
  await app.sees('表单');
  await letThrough();
  await app.windowClosed();
  expect(app.requests(SAVE)).toHaveLength(1);
});

test('a question that the reply brings keeps the page', async () => {
  app.answer(POST, () => ({ need_more_info: '课卡已用完' }));
  app.answer(SAVE, () => ({}));
  await openScreen(Sending);
  const letThrough = app.hold(POST);
  await app.tap('提交');
  BackHandler.press();
  await letThrough();
  await app.tap('确定');
  await expect.poll(() => app.requests(SAVE)).toHaveLength(1);
  await app.sees('表单');
});

/** A form that looks once more before it sends, and loads what there is to choose. */
function Edit() {
  const [note, setNote] = useState('');
  const submit = useSubmit(async () => {
    await get('/check', {}, LOADING);
    await post('/save', {}, LOADING);
  });
  return (
    <Page title="表单">
      <LongText value={note} onChange={setNote} placeholder="备注" />
      <Text onPress={submit}>提交</Text>
      <Text onPress={() => get('/slow', {}, LOADING)}>选择</Text>
    </Page>
  );
}

/** Goes back while the form still looks. */
async function submitAndLeave(note: string) {
  app.answer(CHECK, () => ({}));
  app.answer(SAVE, () => ({}));
  await openScreen(Edit);
  if (note) await app.type('备注', note);
  const letThrough = app.hold(CHECK);
  await app.tap('提交');
  BackHandler.press();
  await app.sees('表单');
  await letThrough();
  await expect.poll(() => app.requests(SAVE)).toHaveLength(1);
}

test.for(['', '写了很多'])('a form with «%s» is sent before it is left', async (note) => {
  await submitAndLeave(note);
  await app.windowClosed();
});

test.for(['', '写了很多'])('a form with «%s» stays if it is refused', async (note) => {
  app.fail(SAVE, '名称已存在');
  await submitAndLeave(note);
  await expect.poll(() => app.toasts).toEqual(['名称已存在']);
  await new Promise((over) => setTimeout(over, 600));
  await app.sees('表单');
  expect(app.count('确定放弃已填写的内容？')).toBe(0);
});

test('what was typed is asked about at the first step back, though something loads', async () => {
  app.answer('GET /slow', () => ({}));
  await openScreen(Edit);
  await app.type('备注', '写了很多');
  const letThrough = app.hold('GET /slow');
  await app.tap('选择');
  BackHandler.press();
  await app.sees('确定放弃已填写的内容？');
  await letThrough();
});

test('the second time a page is left at once, and what the phone has to know is kept all the same', async () => {
  const stored: string[] = [];
  app.answer(SAVE, () => ({}));
  await openScreen(() => (
    <Page title="表单">
      <Text onPress={() => post('/save', {}, LOADING, () => stored.push('name'))}>存</Text>
    </Page>
  ));
  const letThrough = app.hold(SAVE);
  await app.tap('存');
  for (let times = 0; times < 2; times++) BackHandler.press();
  await app.sees('表单'); // a doubled press is one
  lastFront.time -= 300;
  BackHandler.press();
  await app.windowClosed();
  await letThrough();
  expect(stored).toEqual(['name']);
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

/** A form, and a page over it that loads for long. */
function Slow({ isForm = true }) {
  const navigation = useNavigation();
  const [note, setNote] = useState('');
  const open = () => jumpPage(navigation, 'test_screen' as never, { isForm: false } as never);
  return (
    <Page title={isForm ? '表单' : '详情'}>
      {isForm ? <LongText value={note} onChange={setNote} placeholder="备注" /> : <Details />}
      <Text onPress={open}>更多</Text>
    </Page>
  );
}
function Details() {
  useLoad(() => get('/slow', {}, LOADING));
  return null;
}

test('a form can be left though a page over it, left before, still loads', async () => {
  app.answer('GET /slow', () => ({}));
  await openScreen(Slow);
  await app.type('备注', '写了很多');
  const letThrough = app.hold('GET /slow');
  await app.tap('更多');
  await app.sees('详情');
  BackHandler.press();
  await app.misses('详情');
  stopWaiting(); // as the phone does on the way back
  await app.back();
  await app.tap('确定');
  await app.windowClosed();
  await letThrough();
});
