/*
 * Opens pages with the language set to English and checks that the app's own words are translated
 * while names given by users are not.
 */
import { beforeAll, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';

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

test('what somebody has named stays as it is', async () => {
  logIn();
  // Takes a common word as the name, one that a translation could catch by mistake.
  school.courses.find(({ name }) => name === '少儿编程')!.name = '课程';
  await openPage('create_group_class');
  await app.tap('Select a course (optional)');
  await app.tap('课程');
  // The hint has to be gone, which shows that the course was really chosen and the name stands in
  // its place.
  await app.misses('Select a course (optional)');
  await app.sees('课程');
  await openPage('tag_student_list', { tag: '体验课' });
  await app.sees('体验课');
});
