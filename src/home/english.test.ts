/*
 * Opens the home tabs with the language set to English and checks the texts that differ from the
 * Chinese ones.
 */
import { beforeAll, expect, test } from 'vitest';
import { topWindow } from '../../shell/windows/windows';
import { app } from '../../test/openPage';
import { openTab } from '../../test/openTab';

// Has to happen before the first tab is opened, or the app would start in another language.
beforeAll(() => localStorage.setItem('tovrel:language', 'en-GB')); // read once, when the app loads

/**
 * The text of the whole row around a title, so that "Staff28" proves both the number and the lack
 * of a unit after it.
 */
const row = async (title: string) => (await app.sees(title)).closest('[role=button]')?.textContent;

test('the workbench names features and groups itself', async () => {
  await openTab('workbench');
  const tab = () => document.querySelector('[aria-current=page]')?.textContent;
  await expect.poll(tab).toBe('Workbench');
  for (const group of [
    'Academic Affairs System',
    'Interaction',
    'Order/Finance',
    'Leads/Renewal',
  ]) {
    await app.sees(group);
  }
  await app.sees('Workbench');
  await app.tap('WWechat');
  expect(topWindow()?.address).toBe('/wechat_work_contact');
});

// The second tab is opened with other arguments and shows another role. One text is expected in
// Chinese even here.
test('roles have bars between them, and numbers no units', async () => {
  await openTab('my');
  await app.sees('Principal | Academic Affairs | Teacher');
  expect(await row('Staff')).toBe('Staff28');
  await app.sees('售后协助');

  await openTab('manage', 1, 1);
  await app.sees('My role:Headmaster');
  expect(await row('Institutions')).toBe('Institutions3');
  await app.tap('更多');
  await app.sees('Transfer Authority.');
  await app.sees('Cancel');
});
