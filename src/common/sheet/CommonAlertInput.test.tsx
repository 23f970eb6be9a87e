/*
 * Opens the dialog through `tryModal` and follows the list of its answers, where a cancelled
 * dialog adds `undefined`. Covered are the empty text, the numbers that the pads let through, and
 * an owner who puts off closing.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { app } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { post } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { CommonAlertInput } from './CommonAlertInput';

test('a text is asked for, and must not be empty', async () => {
  const answers = await tryModal(CommonAlertInput, {
    title: '修改名称',
    text: '旧',
    placeholder: '名称',
  });
  await app.type('名称', '');
  await app.tap('确定');
  expect(app.toasts).toEqual(['请输入内容']);
  // The Enter key goes the same way as the button, through `confirm`.
  await userEvent.keyboard('新{Enter}');
  await expect.poll(() => answers).toEqual(['新']);
  await app.misses('修改名称');

  await app.tap('打开');
  await app.tap('取消');
  await expect.poll(() => answers).toEqual(['新', undefined]);
});

test.for([
  ['number-pad', 0, '007', '7'],
  ['decimal-pad', 0, '1.5', '15'],
  ['decimal-pad', 2, '3.14159', '3.14'],
  ['default', 0, '1.5元', '1.5元'],
] as const)('%s with %i places makes %s into %s', async ([keyboardType, dot_num, typed, kept]) => {
  const answers = await tryModal(CommonAlertInput, { title: '课时', keyboardType, dot_num });
  await app.sees('课时');
  // The keys arrive one by one, and the text is filtered after each. Without decimal places the
  // point of '1.5' is gone before the 5 comes, which leaves '15'.
  await userEvent.keyboard(typed);
  await app.tap('确定');
  await expect.poll(() => answers).toEqual([kept]);
});

test('it stays open until its owner has accepted the text', async () => {
  app.answer('POST /name', () => ({}));
  // Only the first request fails. 'a' is refused, while 'ab' later gets the answer set above.
  app.fail('POST /name', '名称已存在');
  const answers = await tryModal(CommonAlertInput, {
    title: '名称',
    isEnableEmpty: true,
    async onConfirm(name, closeModal) {
      if (!name) return toast('太短');
      await post('/name', { name });
      closeModal();
    },
  });
  await app.tap('确定');
  expect(app.toasts).toEqual(['太短']);
  await userEvent.keyboard('a');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['太短', '名称已存在']);
  // The failed request throws before `closeModal` is reached, so the dialog hasn't answered yet.
  expect(answers).toEqual([]);
  await userEvent.keyboard('b');
  await app.tap('确定');
  await expect.poll(() => answers).toEqual(['ab']);
});
