/*
 * Follows the student copies through memory and IndexedDB by switching the login between orgs.
 * Reading the record opens the copy of the org at hand, and inserts and deletions then work on
 * that copy in memory. The tests build on each other: the second expects data that the first has
 * stored.
 */
import { beforeAll, expect, test } from 'vitest';
import { logIn } from '../../../test/openPage';
import { cacheModule } from '../cache';
import { studentDatabaseModule as store } from './studentDatabase';

/**
 * Has to be awaited after a change of login and before any insert: until then the module still
 * holds the former copy, or none, in which case it answers '0'.
 */
const record = () => new Promise<string>((resolve) => store.getStudentUpdate(resolve));
const students = async (ids: number[]) =>
  JSON.parse(await new Promise((resolve) => store.getStudents(JSON.stringify(ids), resolve)));
const cleared = () => new Promise((resolve) => cacheModule.clearLocalCache(resolve));
const size = () => new Promise((resolve) => cacheModule.getLocalCacheSize(resolve));

beforeAll(cleared); // of what other tests have stored

test('each org has a copy of its own, which outlasts the page', async () => {
  logIn(1, 3);
  expect(await record()).toBe('');
  const rows = [
    { id: 7, name: '陈思远' },
    { id: 9, name: '曾书瑶' },
    { id: 12, name: '10号学员' },
    { id: 8, name: 'tom' },
  ];
  expect(store.insertStudentList(JSON.stringify(rows))).toBe('1');
  store.insertStudentList('[{"id":7,"name":"安歌"}]');
  store.deleteStudents('[8]');
  // The highest id still present, not the one inserted last.
  expect(store.getLastStudentId()).toBe('12');
  // This is what gets the copy stored; the inserts and the deletion above changed only memory.
  store.insertRecordInfo('{"update_ts":5,"is_finish":true}');

  logIn(1, 1);
  // Opening another org first writes out what was still waiting, so org 3 loses nothing by the
  // quick change.
  expect(await record()).toBe('');
  expect(await students([7])).toEqual({});

  logIn(1, 3); // read again from where it was stored
  expect(JSON.parse(await record())).toEqual({
    update_ts: 5,
    is_finish: true,
    version: store.getVersion(),
  });
  // Student 7 was replaced by the row with the same id, and 8 was deleted. 曾 stands under Z by its
  // reading as a surname, and a name that starts with a digit under '#'.
  expect(await students([7, 8, 9, 12])).toEqual({
    A: [{ id: 7, name: '安歌' }],
    Z: [{ id: 9, name: '曾书瑶' }],
    '#': [{ id: 12, name: '10号学员' }],
  });

  store.deleteStudents('[9]'); // by a later sync, which brings nobody new
  store.insertRecordInfo('{"update_ts":6,"is_finish":true}');
  logIn(1, 1);
  // Puts org 1's copy in memory, so that the last check has to read org 3 from storage.
  await record();
  logIn(1, 3);
  expect(await students([7, 9])).toEqual({ A: [{ id: 7, name: '安歌' }] });
});

test('a broken list is refused, and the cache can be cleared', async () => {
  // Parsing fails before any row is touched.
  expect(store.insertStudentList('{')).toBe('0');
  expect(await size()).not.toBe('0KB');
  expect(await cleared()).toBe(true);
  expect(await size()).toBe('0KB');
  expect(await record()).toBe('');
});
