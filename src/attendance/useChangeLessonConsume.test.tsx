/*
 * Checks what the hook's promise resolves to. A screen with a single button calls the hook, the
 * tests answer its sheets by tapping and typing, and the result lands in `answers`. They poll that
 * array because the result arrives some time after the last tap.
 */
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { Text } from '../app/Text';
import type { CardCategory } from '../common/CardCategory';
import { useChangeLessonConsume } from './useChangeLessonConsume';

let answers: unknown[];

function Opener({ category, count }: { category: CardCategory; count?: number }) {
  const change = useChangeLessonConsume();
  return <Text onPress={async () => answers.push(await change(category, count))}>打开</Text>;
}

async function open(category: CardCategory, count?: number) {
  // Emptied on each opening, so a test that opens twice sees the second result alone.
  answers = [];
  await openScreen(Opener, { category, count });
  await app.tap('打开');
}

// The count given, then the answer expected. The wheel has halves from 0 to 8, so 2.25 is appended
// to it.
test.for([
  ['none yet', undefined, 1],
  ['nothing', 0, 0],
  ['a typed one', 2.25, 2.25],
])('the wheel starts from the present count: %s', async ([, count, first]) => {
  await open('class_hour', count as number | undefined);
  await app.sees('修改扣课数');
  await app.tap('确定');
  await expect.poll(() => answers).toEqual([first]);
});

test('any other count is typed, cut to two places and kept below the limit', async () => {
  await open('class_hour', 1.5);
  await app.tap('自定义');
  await app.tap('确定');
  await app.type('输入自定义课时数', '100000');
  await app.tap('确定');
  // The toast replaces closing, so the same input is still open for the next number.
  await expect.poll(() => app.toasts).toEqual(['数值过大,请重新输入']);
  await app.type('输入自定义课时数', '12.349');
  await app.tap('确定');
  // Rounding would give 12.35.
  await expect.poll(() => answers).toEqual([12.34]);
});

test('an amount is typed; a card for a time has none', async () => {
  await open('fee', 12.5);
  await app.sees('单位(元)');
  await app.tap('确定');
  await expect.poll(() => answers).toEqual([12.5]);
  await open('duration');
  // The one entry shows that the promise did resolve, with no sheet to answer.
  await expect.poll(() => answers).toEqual([undefined]);
});
