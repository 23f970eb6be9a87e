import { useLayoutEffect, useState } from 'react';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { Text } from './Text';
import { useStable } from './useStable';

const told: number[] = [];

/** Like a list that asks for more as soon as its rows are there. */
function Rows({ count, tell }: { count: number; tell: () => void }) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each count is told
  useLayoutEffect(tell, [count]);
  return null;
}
function Screen() {
  const [count, setCount] = useState(1);
  const tell = useStable(() => void told.push(count));
  return (
    <>
      <Text onPress={() => setCount(count + 1)}>更多</Text>
      <Rows count={count} tell={tell} />
    </>
  );
}

test('what runs as soon as something has changed knows of it', async () => {
  await openScreen(Screen);
  await app.tap('更多');
  await expect.poll(() => told).toEqual([1, 2]);
});
