/*
 * Drives the web pages through `webSite` with plain Request objects, so no server has to listen.
 * Each test registers a page by `addressOf`, posts forms to it and reads the redirect or the HTML
 * that comes back. The array that a button pushes to stands for the school's records and shows how
 * often a tap took effect.
 */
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
    writes: { 姓名: '', form: '', tapped: '' },
    buttons: {
      预约({ 姓名, form, tapped }) {
        if (!姓名) throw new Refusal('请填写姓名');
        names.push(姓名 + form + tapped);
      },
    },
  }));
  // The address carries `form` and `tapped` as well, so fields of the same names must come through
  // from the body: 甲 and 乙, not 1 and 预约.
  const ask = (init?: RequestInit, tapped = '') =>
    webSite(school)(new Request(`http://school.test${address}?form=1&tapped=${tapped}`, init));
  const tap = (fields: Record<string, string>) =>
    ask({ method: 'POST', body: new URLSearchParams(fields) }, '预约');

  expect(await (await tap({})).text()).toContain('请填写姓名');
  // The refused tap threw before anything was kept under form 1, so the same id still works.
  const done = await tap({ 姓名: '王小明', form: '甲', tapped: '乙' });
  expect([done.status, done.headers.get('Location')]).toEqual([303, address]);
  const html = await (await ask()).text();
  expect(html).toContain('&lt;预约&gt;');
  expect(html).toContain('已有1人');
  expect(names).toEqual(['王小明甲乙']);
  expect((await webSite(school)(new Request('http://school.test/web/1'))).status).toBe(404);
});

test('a form counts once, keeps what was written, and takes no books', async () => {
  const school = sampleSchool({ students: 0 });
  const paid: string[] = [];
  const address = addressOf(school, 'payment', () => ({
    title: '付款',
    lines: [],
    writes: { 金额: '' },
    buttons: {
      付款({ 金额 }) {
        if (!Number(金额)) throw new Refusal('请填写金额');
        paid.push(金额);
        return `付款成功：¥${金额}`;
      },
    },
  }));
  const ask = (path: string, init?: RequestInit) =>
    webSite(school)(new Request(`http://school.test${path}`, init));
  const tap = (fields: Record<string, string>, form = 'new') =>
    ask(`${address}?form=${form}&tapped=付款`, {
      method: 'POST',
      body: new URLSearchParams(fields),
    });

  const formIn = (html: string) => /\?form=(.*?)&/.exec(html)![1];
  const form = formIn(await (await ask(address)).text());
  expect(await (await tap({ 金额: '一百' }, form)).text()).toMatch(/value="一百"(.|\n)*请填写金额/);
  // The second tap finds its form in `sent` with the same content: it gets the same redirect, and
  // the button doesn't run.
  const replies = [await tap({ 金额: '100' }, form), await tap({ 金额: '100' }, form)];
  expect(paid).toEqual(['100']);
  const [seen] = replies.map(({ headers }) => headers.get('Location')!);
  const told = await (await ask(seen)).text();
  expect(told).toContain('付款成功：¥100');
  expect(told).not.toContain('name="金额"');

  expect((await tap({ 金额: '100' }, '')).status).toBe(422);
  expect(paid).toEqual(['100']);
  expect(await (await ask(address)).text()).not.toContain('付款成功'); // somebody else

  const other = await (await tap({ 金额: '200' }, form)).text(); // by the way back
  expect(other).toMatch(/value="200"(.|\n)*刚才已提交过/);
  expect(paid).toEqual(['100']);
  // The page drawn with the refusal has a new id, since the old one is spent, so 200 counts as
  // another payment.
  await tap({ 金额: '200' }, formIn(other));
  expect(paid).toEqual(['100', '200']);
  // 300 characters fit into the 20,000 of a whole body but not into the 200 of a field; 30,000
  // already fail as the body is read.
  expect((await tap({ 金额: '1'.repeat(300) })).status).toBe(422);
  expect((await tap({ 金额: '1'.repeat(30_000) })).status).toBe(413);
});
