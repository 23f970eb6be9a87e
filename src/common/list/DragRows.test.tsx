/*
 * Drags rows by their handles with mouse events and checks the order that `onMoved` reports and
 * where the rows then stand. `Names` keeps the new order and has rows of different heights, so
 * that passing one depends on its own height. `Many` is a long list for scrolling by a held row.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { Text } from '../../app/Text';
import { Scroll } from '../form/Scroll';
import { DragRows } from './DragRows';

const HEIGHTS = { 一: 40, 二: 80, 三: 40, 四: 60 };
type Name = keyof typeof HEIGHTS;
/**
 * Every order reported so far: a drag that changes nothing adds none.
 */
const moves: Name[][] = [];

function Names() {
  const [names, setNames] = useState(Object.keys(HEIGHTS) as Name[]);
  return (
    <Scroll>
      <DragRows
        items={names}
        idOf={(name) => name}
        onMoved={(moved) => {
          moves.push(moved);
          setNames(moved);
        }}
        row={(name, handle) => (
          <View style={{ height: HEIGHTS[name] }} aria-label={name}>
            <Text>{name}</Text>
            {handle}
          </View>
        )}
      />
    </Scroll>
  );
}

const topOf = (name: string) =>
  document.querySelector(`[aria-label=${name}]`)!.getBoundingClientRect().y;

/** Holds a row by its handle, moves it step by step, and lets go. */
async function drag(name: Name, ...steps: number[]) {
  const handle = document.querySelector(`[aria-label=${name}] [aria-label=拖动排序]`)!;
  // A point just inside the handle; the steps are added to it.
  let clientY = handle.getBoundingClientRect().y + 5;
  const act = async (type: string, buttons = 1) => {
    handle.dispatchEvent(new MouseEvent(type, { clientY, buttons, bubbles: true }));
    // Time for a render between two events.
    await new Promise((done) => setTimeout(done, 20));
  };
  await act('mousedown');
  for (const step of steps) {
    clientY += step;
    await act('mousemove');
  }
  await act('mouseup', 0);
}

test('a row passes others once it covers half of them, and they close the gap', async () => {
  await openScreen(Names);
  await app.sees('四');
  const top = topOf('一');
  // 30 points in all, while half of 二 is 40.
  await drag('一', 10, 20); // less than half of the next one
  expect(moves).toEqual([]);
  // 110 points: 80 for 二 and half of 三, 20, make 100, so both are passed. Half of 四 would need 80
  // + 40 + 30 = 150.
  await drag('一', 50, 60);
  expect(moves).toEqual([['二', '三', '一', '四']]);
  // Polled, as rows may still glide. 一 belongs 40 points under the top of 三, which is that row's
  // height.
  await expect.poll(() => [topOf('二'), topOf('一') - topOf('三') - 40 < 2]).toEqual([top, true]);
  // 440 points up is more than the 160 above it, so 四 stops at the first place.
  await drag('四', -40, -400);
  expect(moves.at(-1)).toEqual(['四', '二', '三', '一']);
  await expect.poll(() => topOf('四')).toBe(top);
});

const many = Array.from({ length: 30 }, (_, place) => `第${place}行`);
/**
 * Only `onMoved` writes it; `Many` goes on drawing the old order.
 */
let order = many;
const Many = () => (
  <Scroll>
    <DragRows
      items={many}
      idOf={(name) => name}
      onMoved={(moved) => {
        order = moved;
      }}
      row={(name, handle) => (
        <View style={{ height: 44 }} aria-label={name}>
          {handle}
        </View>
      )}
    />
  </Scroll>
);

test('held near the end of the screen, a row takes the page along', async () => {
  await openScreen(Many);
  const handle = await app.sees('拖动排序');
  const act = (type: string, clientY: number, buttons = 1) =>
    handle.dispatchEvent(new MouseEvent(type, { clientY, buttons, bubbles: true }));
  act('mousedown', topOf('第0行') + 5);
  // The mouse stays here without another move, so the page has to scroll on by itself until the
  // last row is in sight.
  act('mousemove', innerHeight - 20);
  await expect.poll(() => topOf('第29行') < innerHeight).toBe(true);
  act('mouseup', innerHeight - 20, 0);
  // The exact place depends on how far the page went, so near the end is enough.
  await expect.poll(() => order.indexOf('第0行')).toBeGreaterThan(25);
});
