import { beforeAll, test } from 'vitest';
import { app, logIn, openPage } from '../../../test/openPage';

beforeAll(() => localStorage.setItem('tovrel:language', 'en')); // read once, when the app loads

test('titles, rows, hints, buttons and toasts speak English by themselves', async () => {
  logIn();
  await openPage('create_group_class');
  await app.sees('New Group Class');
  await app.sees('Class Name');
  await app.sees('Select a course (optional)');
  await app.tap('Submit');
  await app.sees('Please enter a class name');
});
