/*
 * Runs `List` in a browser page and measures the elements it draws. Rows of known but uneven
 * heights show whether positions stay exact while scrolling; smaller lists cover a row that
 * throws, the end of a short list, and a filter above the rows. Several tests find the scroller as
 * the grandparent of the first `section` element, so they depend on that nesting.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { expect, test, vi } from 'vitest';
import { readLog } from '../../../shell/modules/log';
import { app, openScreen } from '../../../test/openPage';
import { Text } from '../../app/Text';
import { Button } from '../controls/Button';
import { List } from './List';
import type { RowProps } from './ListProps';

const HEADER = 30;
/**
 * Between 100 and 220 high, in a cycle of seven: row 8 has 8 % 7 = 1 and is 120 high.
 */
const heightOf = (place: number) => 100 + (place % 7) * 20;

const Row = ({ item }: RowProps<number>) => (
  <View style={{ height: heightOf(item) }}>
    <Text>{`第${item}条`}</Text>
  </View>
);
const Header = ({ title }: { title: string }) => (
  <View style={{ height: HEADER }}>
    <Text>{title}</Text>
  </View>
);

const rows = Array.from({ length: 300 }, (_, place) => place);
const sections = [
  { title: '上半', rows: rows.slice(0, 150) },
  { title: '下半', rows: rows.slice(150) },
];
const Numbers = () => <List sections={sections} id={String} row={Row} header={Header} />;

/**
 * Reads the number back from the text, '第12条' giving 12, and joins it to the place on screen.
 */
const rowsDrawn = () =>
  [...document.querySelectorAll('section > div > *')].map((row) => ({
    place: Number(row.textContent.slice(1, -1)),
    ...row.getBoundingClientRect().toJSON(),
  }));
const frame = () => new Promise(requestAnimationFrame);

test('rows of all heights follow one another, and stay where a finger moves them', async () => {
  await openScreen(Numbers);
  await app.sees('第0条');
  const list = document.querySelector('section')!.parentElement!.parentElement!;
  const { top, bottom } = list.getBoundingClientRect();
  const seen = () => rowsDrawn().filter((row) => row.bottom > top && row.top < bottom);
  // The first row drawn must lie wholly above the visible part, so that rows are known to be ready
  // on the side towards which the loop scrolls.
  const isReady = () => seen().length > 2 && rowsDrawn()[0].bottom < top;

  await expect.poll(() => rowsDrawn().at(-1)!.top).toBeGreaterThan(bottom + 600);
  list.scrollTop = 1800; // beyond what was painted first
  await frame();
  await frame();
  expect(list.scrollTop).toBe(1800);

  for (const start of [7000, 20_000, 15_000]) {
    list.scrollTop = start;
    await expect.poll(isReady).toBe(true);
    for (let step = 0; step < 8; step++) {
      await frame();
      // The third row in sight is the landmark: after scrolling up by 200 it must stand 200 lower,
      // whatever was newly measured above it.
      const third = seen()[2];
      list.scrollTop -= 200;
      await frame();
      await frame();
      const rows = rowsDrawn();
      const moved = rows.find(({ place }) => place === third.place);
      expect(moved?.top, `row ${third.place} after ${start}`).toBeCloseTo(third.top + 200, 0);
      // `slice(1)` shifts the places by one, so `before` is the index in `rows` of the row just
      // above `row`.
      for (const [before, row] of rows.slice(1).entries()) {
        expect(row.place).toBe(rows[before].place + 1);
        // Rows touch each other, except at 150, where the header of the second section stands
        // between.
        expect(row.top - rows[before].bottom).toBeCloseTo(row.place === 150 ? HEADER : 0, 0);
      }
    }
  }
});

/**
 * The second lesson has no `class`, so both its id and its row throw when they read the name.
 */
const lessons = [{ id: 1, class: { name: '书法' } }, { id: 2 }, { id: 3, class: { name: '钢琴' } }];
const LessonRow = ({ item }: RowProps<(typeof lessons)[0]>) => <Text>{item.class!.name}</Text>;
const Lessons = () => (
  <List sections={[{ title: '', rows: lessons }]} id={(one) => one.class!.name} row={LessonRow} />
);

test('a row that cannot be drawn leaves its place empty, and the others alone', async () => {
  await openScreen(Lessons);
  const { bottom } = (await app.sees('书法')).getBoundingClientRect();
  expect((await app.sees('钢琴')).getBoundingClientRect().y).toBeGreaterThan(bottom);
  expect(readLog()).toContain('row_error');
});

const Low = ({ item }: RowProps<number>) => <Text style={{ lineHeight: 80 }}>{item}</Text>;

test('the end of a short list is there at once, however busy the browser is', async () => {
  // The callback is swallowed and never run, so the end of the list can't depend on idle time.
  const idle = vi.spyOn(window, 'requestIdleCallback').mockReturnValue(0);
  await openScreen(() => (
    <List
      sections={[{ title: '', rows: rows.slice(0, 5) }]}
      id={String}
      row={Low}
      top={<Text>开头</Text>}
      bottom={<Text>到底了</Text>}
    />
  ));
  await app.sees('到底了');
  idle.mockRestore();
});

function Filtered() {
  const [count, setCount] = useState(12);
  const top = <Button title="只看两条" onPress={() => setCount(2)} />;
  return (
    <List sections={[{ title: '', rows: rows.slice(0, count) }]} id={String} row={Row} top={top} />
  );
}

test('a filter that finds less stays under the finger', async () => {
  await openScreen(Filtered);
  const filter = await app.sees('只看两条');
  const scroller = document.querySelector('section')!.parentElement!.parentElement!;
  // A small offset moves the button without hiding it, so a jump to the top would show as a change
  // of 8.
  scroller.scrollTop = 8;
  await frame();
  const { top } = filter.getBoundingClientRect();
  await app.tap('只看两条');
  // Place 2 is the first that the filter removes; once it is gone, the shorter list has been
  // drawn.
  await app.misses('第2条');
  expect(filter.getBoundingClientRect().top).toBe(top);
});
