import { expect, test } from 'vitest';
import '../../test/openPage';

const welcome_load = 'loaded';
const auth_token = 'held';
const profile = (fields: object) => JSON.stringify(fields);

test.for<[string, Record<string, string>, object]>([
  ['a first start', { auth_token }, { pageName: 'welcome' }],
  ['nobody logged in', { welcome_load }, { pageName: 'login' }],
  [
    'a profile without a person',
    { welcome_load, auth_token, profile: '{}' },
    { pageName: 'login' },
  ],
  ['a broken profile', { welcome_load, auth_token, profile: '{' }, { pageName: 'login' }],
  [
    'a person with orgs',
    { welcome_load, auth_token, profile: profile({ id: 1, org_count: 3, mobile: '138' }) },
    { pageName: 'select_org_list', is_hide_back: true },
  ],
  [
    'a person without an org',
    { welcome_load, auth_token, profile: profile({ id: 1, mobile: '138' }) },
    { pageName: 'select_create_or_join_org', is_hide_back: true, mobile: '138' },
  ],
])('%s', async ([, stored, start]) => {
  const { launchPage } = await import('./launchPage');
  for (const [key, text] of Object.entries(stored)) localStorage.setItem(`tovrel:${key}`, text);
  expect(launchPage({ pageName: 'app_launch' })).toMatchObject(start);
});

test.for([
  [undefined, 'teacher_perf_not_tab'],
  ['false', 'teacher_perf_not_tab'],
  ['1', 'teacher_perf'],
  [true, 'teacher_perf'],
])('"teacher_perf" with the setting %s opens %s', async ([setting, pageName]) => {
  const { launchPage } = await import('./launchPage');
  expect(launchPage({ pageName: 'teacher_perf', setting })).toMatchObject({ pageName });
});
