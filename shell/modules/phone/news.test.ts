/*
 * Checks the banner of withNews against a school that writes to parents on every change. The news
 * request itself goes to the real phone handler, so the choice of messages by org is tested too.
 */
import { expect, test } from 'vitest';
import { phone } from '../../../school/others';
import { tellParents } from '../../../school/phone';
import { app, logIn, school } from '../../../test/openPage';
import { withNews } from './news';

const post = () => new Request('/api/sign/create', { method: 'POST', body: '{}' });

/** A school that writes to the parents of students whenever something changes. */
const writingTo = (org_id: number) =>
  withNews(async (request) => {
    // Questions about news must not write any themselves, or the counts below would be off.
    if (request.url.includes('/phone/')) return phone(school)(request);
    const students = school.students.filter((one) => one.org_id === org_id).slice(0, 2);
    for (const one of students) tellParents(school, one, `${one.name}已签到。`);
    return Response.json({});
  });
const banner = () => document.querySelector<HTMLElement>('.news');

test('what parents are told shows whom it is for, and gives way to a finger', async () => {
  logIn(1, 3);
  await writingTo(3)(post());
  const { name } = school.students.find((one) => one.org_id === 3)!;
  await app.sees(`${name}已签到。`);
  // Two parents were written to, so the first is named and the total follows.
  expect(banner()?.dataset.to).toBe(`发给${name}的家长等2人`);
  const { x, y, width } = banner()!.getBoundingClientRect();
  const at = { clientX: x + width / 2, clientY: y + 4 };
  // The banner isn't hit at its own position, so its removal has to go by coordinates.
  expect(document.elementFromPoint(at.clientX, at.clientY)).not.toBe(banner());
  document.body.dispatchEvent(new PointerEvent('pointerdown', { ...at, bubbles: true }));
  expect(banner()).toBeNull();
});

test('what another org writes stays there', async () => {
  logIn(1, 3);
  const other = school.students.find((one) => one.org_id !== 3)!.org_id;
  await writingTo(other)(post());
  // Time enough for a banner to turn up, if one were coming.
  await new Promise((ready) => setTimeout(ready, 50));
  expect(banner()).toBeNull();
  // Both messages were written, so the missing banner isn't for want of news.
  expect(school.messages).toHaveLength(2);
});
