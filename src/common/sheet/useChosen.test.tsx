/*
 * Runs `useChosen` in a small screen, to check ticking and unticking all.
 */
import { test } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { Text } from '../../app/Text';
import { useChosen } from './useChosen';

/**
 * `gone` is chosen at the start but is not among the rows offered.
 */
const [first, second, gone] = [1, 2, 3].map((id) => ({ id }));

function Rows() {
  const { chosen, toggleAll } = useChosen([first, gone]);
  return (
    <>
      <Text onPress={() => toggleAll([first, second])}>全选</Text>
      <Text>{`已选${chosen.map(({ id }) => id).join('、')}。`}</Text>
    </>
  );
}

// `second` is missing at first, so the rows replace the choice and `gone` drops out.
test('all are chosen at once, though one was chosen that has left the list', async () => {
  await openScreen(Rows);
  await app.tap('全选');
  await app.sees('已选1、2。');
  await app.tap('全选');
  await app.sees('已选。');
});
