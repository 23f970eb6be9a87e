/*
 * Drags made-up pages with mouse events and checks where they come to rest and which buttons got
 * pressed. It needs a browser that really lays out and scrolls, with a fine pointer, or
 * `swipeByMouse` adds no listeners. Those listeners sit on the window and serve all tests; the
 * pages are removed after each.
 */
import { afterEach, expect, test } from 'vitest';
import { swipeByMouse } from './swipeByMouse';

swipeByMouse();

let pressed: string[] = [];
const WIDTH = 200;

/** Three pages, each a button, the middle one in sight. */
function pages(snap: string) {
  pressed = [];
  const area = document.body.appendChild(document.createElement('div'));
  area.style.cssText = `display: flex; width: ${WIDTH}px; overflow-x: auto; scroll-snap-type: ${snap}`;
  for (const name of ['one', 'two', 'three']) {
    const page = area.appendChild(document.createElement('button'));
    page.style.cssText = `flex: none; width: ${WIDTH}px; scroll-snap-align: start`;
    page.textContent = name;
    page.onclick = () => pressed.push(name);
  }
  area.scrollLeft = WIDTH;
  // The swipe has to move the area by `scroll`; through `scrollTo` nothing would move here.
  area.scrollTo = () => {}; // a ScrollView's takes other arguments
  return area;
}

/**
 * A negative `by` drags left: -80 makes `right` 80, past the 50 that turn a page, so 200 becomes
 * 400.
 */
function drag(area: Element, by: number, way: 'clientX' | 'clientY' = 'clientX') {
  const page = area.children[1];
  const at = (type: string, far: number) =>
    page.dispatchEvent(new MouseEvent(type, { [way]: far, buttons: 1, bubbles: true }));
  at('mousedown', 0);
  for (let part = 1; part <= 4; part++) at('mousemove', (by * part) / 4);
  at('mouseup', by);
  at('click', by);
}

afterEach(() => document.body.replaceChildren());

test.each([
  ['far to the left brings the next page', -80, 2 * WIDTH],
  ['far to the right brings the one before', 80, 0],
  ['a little way springs back', -30, WIDTH],
])('a swipe %s, and presses nothing', async (_, by, left) => {
  const area = pages('x mandatory');
  drag(area, by);
  await expect.poll(() => area.scrollLeft).toBe(left);
  expect(pressed).toEqual([]);
});

test('a strip stays where it is dragged, and a click is still one', () => {
  const area = pages('none');
  drag(area, -30);
  expect(area.scrollLeft).toBe(WIDTH + 30);
  drag(area, 0);
  expect(pressed).toEqual(['two']);
});

// Dragging up by 50 scrolls to 50; 50 / 40 rounds to one row, so it rests at 40.
test('a wheel turns, and comes to rest at a row', async () => {
  const area = pages('y mandatory');
  area.style.cssText = 'height: 40px; overflow-y: scroll; scroll-snap-type: y mandatory';
  for (const row of area.children)
    (row as HTMLElement).style.cssText = 'display: block; height: 40px';
  drag(area, -50, 'clientY');
  await expect.poll(() => area.scrollTop).toBe(40);
  expect(pressed).toEqual([]);
});
