/*
 * Renders shared controls on a screen and checks what a user would meet: toasts, texts, a computed
 * font size, the images in the document. The last test sends flight events to `ParabolicBase` and
 * follows them through a counter that each ball raises when it mounts.
 */
import { useEffect, useState } from 'react';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { ParabolicBase } from '../flight/ParabolicBase';
import { RequestErrorView } from '../load/RequestErrorView';
import { Button } from './Button';
import { CommonSwitch } from './CommonSwitch';
import { StudentAvatarView } from './StudentAvatarView';

test('what is disabled hears no tap', async () => {
  await openScreen(() => (
    <>
      <Button title="提交" disabled onPress={() => toast('已提交')} />
      <CommonSwitch label="通知" disabled onValueChange={() => toast('已打开')} />
      <Button title="保存" onPress={() => toast('已保存')} />
    </>
  ));
  // The enabled button is tapped last: its toast shows that taps do arrive, and the exact list
  // shows that the two before it added none.
  for (const control of ['提交', '通知', '保存']) await app.tap(control);
  expect(app.toasts).toEqual(['已保存']);
});

// The letter comes bare, then escaped as the last parameter of an address, then as `100%`, which
// `decodeURI` throws on, so that the raw text is used.
test.each([
  ['mlocal_image=陆', '陆'],
  ['https://pictures.test/a.png?x=1&mlocal_image=%E9%99%86', '陆'],
  ['mlocal_image=100%', '100%'],
])('the avatar %s is a text', async (uri, text) => {
  // The font size follows from the width: 40 * 0.6 = 24.
  await openScreen(() => <StudentAvatarView style={{ width: 40, height: 40 }} uri={uri} />);
  expect(getComputedStyle(await app.sees(text)).fontSize).toBe('24px');
});

test('a picture that is gone leaves no broken one behind', async () => {
  const uri = 'https://pictures.test/gone.png';
  await openScreen(() => (
    <>
      <Text>陆</Text>
      <StudentAvatarView style={{ width: 40, height: 40 }} uri={uri} />
    </>
  ));
  // Seeing the plain text first makes sure the screen has rendered; before that, zero images would
  // prove nothing.
  await app.sees('陆');
  await expect.poll(() => document.images).toHaveLength(0);
});

// No error counts as code 0, and an empty message gives way to the network text. The code is added
// in brackets, except where the message already ends in a bracketed number.
test.each([
  [undefined, '网络开小差了~请检查网络后重试(0)'],
  [{ code: -1001, msg: '' }, '网络开小差了~请检查网络后重试(-1001)'],
  [{ code: 404, msg: '没有这个学员' }, '没有这个学员(404)'],
  [{ code: 500, msg: '服务器忙(7)' }, '服务器忙(7)'],
])('a failure %o is told as %s', async (error, message) => {
  await openScreen(() => <RequestErrorView error={error} onPress={() => {}} />);
  expect((await app.sees(message)).textContent).toBe(message);
});

/**
 * Counts mounts, not renders, and is never reset: the last test goes on from 5 to 6.
 */
let flown = 0;
/**
 * `void` keeps the effect from returning the number, which React would take for a cleanup.
 */
const CountedBall = () => {
  useEffect(() => void flown++, []);
  return <Text>球</Text>;
};
const BALL = { Component: () => <CountedBall /> };

/**
 * Effects of children run before those of their parent, so the text tells the test when events can
 * be sent.
 */
function Sky() {
  const [isListening, setIsListening] = useState(false);
  useEffect(() => setIsListening(true), []); // the layer's own effects have run by now
  return (
    <>
      <ParabolicBase />
      {isListening && <Text>已选学员</Text>}
    </>
  );
}

test('five balls fly at once, and one that has landed flies again', async () => {
  await openScreen(Sky);
  await app.sees('已选学员');
  const fly = () =>
    emit('PARABOLA', { startX: 300, startY: 200, endX: 65, endY: 700, BallImage: BALL });
  // Six are sent in one go and five are expected to mount. The next is sent only after no ball is
  // left on the screen.
  for (let count = 0; count < 6; count++) fly();
  await expect.poll(() => flown).toBe(5);
  await app.misses('球');
  fly();
  await expect.poll(() => flown).toBe(6);
});
