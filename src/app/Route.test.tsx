import { expect, test, vi } from 'vitest';
import { app, openPage } from '../../test/openPage';
import { Page } from './Page';
import { page } from './page';
import { tables } from './pageTable';
import { Text } from './Text';

/** What goes wrong at the moment. */
let fault = '';
function mayFailToBe(done: string) {
  if (fault === done) throw new Error(`can't be ${done}`);
}

function Fragile() {
  mayFailToBe('drawn');
  return (
    <Page>
      <Text>内容</Text>
    </Page>
  );
}
const fragile = page('脆弱', async () => {
  mayFailToBe('fetched');
  return { default: Fragile };
});

test.for(['fetched', 'drawn'])('a page that can not be %s can be tried again', async (done) => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  await openPage('setting');
  Object.assign(tables.pages, { fragile });
  fault = done;
  await openPage('fragile' as never);
  await app.sees('脆弱');
  await app.sees('页面出错了，请重试');
  expect(told).toHaveBeenCalled();
  fault = '';
  await app.tap('重试');
  await app.sees('内容');
  await app.back();
  await app.sees('退出登录');
});
