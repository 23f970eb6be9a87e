import { expect, test } from 'vitest';
import { Refusal } from '../common/routes';
import { sampleSchool } from '../sample/sampleSchool';
import { addressOf, webSite } from './webPages';

test('a page shows what holds, and takes what its reader writes', async () => {
  const school = sampleSchool({ students: 0 });
  const names: string[] = [];
  const address = addressOf(school, 'form 1', () => ({
    title: '<预约>',
    lines: [`已有${names.length}人`],
    writes: { 姓名: '' },
    buttons: {
      预约({ 姓名 }) {
        if (!姓名) throw new Refusal('请填写姓名');
        names.push(姓名);
      },
    },
  }));
  const ask = (init?: RequestInit) =>
    webSite(school)(new Request(`http://school.test${address}`, init));
  const tap = (fields: Record<string, string>) =>
    ask({ method: 'POST', body: new URLSearchParams(fields) });

  expect(await (await tap({ tapped: '预约' })).text()).toContain('请填写姓名');
  const done = await tap({ tapped: '预约', 姓名: '王小明' });
  expect([done.status, done.headers.get('Location')]).toEqual([303, address]);
  const html = await (await ask()).text();
  expect(html).toContain('&lt;预约&gt;');
  expect(html).toContain('已有1人');
  expect(names).toEqual(['王小明']);
  expect((await webSite(school)(new Request('http://school.test/web/1'))).status).toBe(404);
});
