/*
 * Checks that a name with markup characters still gives a decodable drawing.
 */
import { expect, test } from 'vitest';
import { signature } from './signature';

test('any name can be written', async () => {
  const picture = new Image();
  picture.src = URL.createObjectURL(signature('A&B <陈>'));
  await picture.decode();
  expect(picture.naturalHeight).toBe(96);
});
