/*
 * Checks the assembled table of routes and the server as a whole: that no route is left out, that
 * replies offer only requests that exist, and that a failing job doesn't stop an answer.
 */
import { expect, test, vi } from 'vitest';
import { askSchool } from '../test/askSchool';
import type { Routes } from './common/routes';
import { routes } from './openSchool';

/**
 * Tests are left out, since importing them would register their cases here too.
 */
const files = import.meta.glob<Record<string, Routes>>(['./*/*.ts', '!./*/*.test.ts'], {
  eager: true,
});

test('each file’s routes are listed by its room', () => {
  const names = Object.values(files).flatMap((file) =>
    Object.entries(file).flatMap(([name, own]) =>
      name.endsWith('Routes') ? Object.keys(own) : [],
    ),
  );
  // Without this, a pattern that finds no files would let the next check pass on an empty list.
  expect(names.length).toBeGreaterThan(500);
  expect(names.filter((name) => !(name in routes))).toEqual([]);
});

test('what a reply is to offer names a request that there is', () => {
  const named = Object.values(routes).flatMap(({ offeredBy }) => offeredBy ?? []);
  expect(named.length).toBeGreaterThan(0);
  expect(named.filter((name) => !(name in routes))).toEqual([]);
});

test('what comes about by itself and fails keeps nobody from working', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const school = askSchool();
  school.logIn(1, 3);
  const broken = { id: 1, org_id: 3, range: 'class', classes: {}, send_time: 1 } as never;
  // Put first, so the job meets the broken notice before any other.
  school.records.notices.unshift(broken);
  expect(await school.get('/org')).toMatchObject({ status: 200 });
  expect(logged).toHaveBeenCalled();
  logged.mockRestore();
});
