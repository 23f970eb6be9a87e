/*
 * Counts how often the answer runs: person 2's thousand posts push out none of person 1's replies,
 * as each person has a map of their own.
 */
import { expect, test } from 'vitest';
import { once } from './once';

test('a post sent again is done once, whatever others send meanwhile', async () => {
  const onlyOnce = once();
  let done = 0;
  const post = (person_id: number, id: string) =>
    onlyOnce(person_id, id, async () => Response.json(++done)).then((reply) => reply.json());
  expect(await post(1, 'a')).toBe(1);
  for (let id = 0; id < 1000; id++) await post(2, `${id}`);
  expect([await post(1, 'a'), await post(2, 'a'), await post(1, 'b')]).toEqual([1, 1002, 1003]);
});
