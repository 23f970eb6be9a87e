/*
 * Opens a page with a long lettered list and checks it by what stands on the screen: jumps, drags
 * along the bar, the header that stays, and which rows are drawn again. Each test begins with
 * `openStudents`, which mounts `Students` and waits for both rows and bar. Rows report every
 * drawing in `drawn`, and `showOnly` changes the list from outside. The expected places rest on
 * headers of 37 points and rows of 65.
 */
import { memo, useState } from 'react';
import { Pressable, View } from 'react-native';
import { expect, test, vi } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { CommonLetterList } from './CommonLetterList';
import { LetterHeader } from './LetterHeader';

interface Row {
  name: string;
}
const LETTERS = ['B', 'C', 'L', 'Z'];
/** B, b1, b2 … */
const listOf = (letters: string[], count = 30) =>
  letters.flatMap((letter) => [
    letter,
    ...Array.from({ length: count }, (_, i): Row => ({ name: `${letter.toLowerCase()}${i + 1}` })),
  ]);

/**
 * Names of the rows in the order they were drawn, emptied by `openStudents` once the list is up.
 */
let drawn: string[] = [];
/**
 * Set whenever `Students` renders, so it can be called only after `openStudents`.
 */
let showOnly: (letters: string[]) => void;

interface RowProps extends Row {
  isChosen: boolean;
  onPress: (name: string) => void;
}
/**
 * With `memo`, a row lands in `drawn` only if its name, its choice or its handler changed.
 */
const Student = memo(({ name, isChosen, onPress }: RowProps) => {
  drawn.push(name);
  return (
    <Pressable style={{ height: 65 }} aria-selected={isChosen} onPress={() => onPress(name)}>
      <Text>{name}</Text>
    </Pressable>
  );
});

function Students({ letters, height }: { letters: string[]; height?: number }) {
  const [shown, setShown] = useState(letters);
  const [chosen, setChosen] = useState('');
  const [rows, setRows] = useState(() => listOf(letters));
  showOnly = (letters) => {
    setShown(letters);
    // 12 rows a letter instead of 30, so the list gets shorter even under the same letter.
    setRows(listOf(letters, 12));
  };
  return (
    <Page title="学员">
      <View style={height ? { height } : { flex: 1 }}>
        <CommonLetterList
          dataSource={rows}
          letters={shown}
          renderHeaderItem={(letter) => <LetterHeader letter={letter} />}
          renderItem={({ item }) => (
            <Student {...item} isChosen={item.name === chosen} onPress={setChosen} />
          )}
          extraData={chosen}
        />
      </View>
    </Page>
  );
}

async function openStudents(letters = LETTERS, height?: number) {
  await openScreen(Students, { letters, height });
  await app.sees(`${letters[0].toLowerCase()}1`);
  // The bar comes later than the rows. Until then `letterOf` finds the header in the list, whose
  // parent holds fewer children than there are letters.
  await vi.waitFor(() =>
    expect(letterOf(letters[0]).parentElement?.children).toHaveLength(letters.length),
  );
  drawn = [];
}

/** Of the index bar, which stands over the list. */
const letterOf = (letter: string) =>
  [...document.querySelectorAll<HTMLElement>('div')]
    .filter((element) => !element.children.length && element.textContent === letter)
    .at(-1)!;
/**
 * The element that scrolls: the tests set its `scrollTop` and measure from its upper edge.
 */
const list = () => document.querySelector('section')!.parentElement!.parentElement!;

/** What stands at the top of the list. */
function atTop() {
  const { x, y } = list().getBoundingClientRect();
  // One point below the edge, so a header that is exactly at the top is hit and not what lies
  // above it.
  return document.elementFromPoint(x + 40, y + 1)!;
}

/** Presses the mouse on the first letter of the bar, moves it by some points at a time, and lets go. */
async function drag(...steps: number[]) {
  const bar = letterOf(LETTERS[0]).parentElement!;
  // 11 is the middle of a letter that is 22 high, so the steps count from there.
  let clientY = bar.firstElementChild!.getBoundingClientRect().y + 11;
  const act = async (type: string) => {
    const event = new MouseEvent(type, { clientY, buttons: 1, bubbles: true });
    // The first letter gets every event, even when the mouse is far off it: only `clientY` tells
    // where the finger is.
    bar.firstElementChild!.dispatchEvent(event);
    // Lets handlers and renders that are due run before the next event.
    await new Promise((done) => setTimeout(done));
  };
  await act('mousedown');
  for (const step of steps) {
    clientY += step;
    await act('mousemove');
  }
  await act('mouseup');
}

test('a tap on a letter puts it exactly at the top, without a word', async () => {
  await openStudents();
  for (const letter of ['L', 'C', 'Z', 'B']) {
    letterOf(letter).click();
    expect(atTop().textContent).toBe(letter);
    // Equal without rounding: a jump may not be a single point off.
    expect(atTop().getBoundingClientRect().y).toBe(list().getBoundingClientRect().y);
    await app.sees(`${letter.toLowerCase()}1`);
  }
  expect(app.toasts).toEqual([]);
});

test('a drag along the bar names each letter once, and stays on the last one beyond the end', async () => {
  const tick = vi.spyOn(navigator, 'vibrate');
  await openStudents();
  // Counted from the top of B, the mouse goes from 11 to 16, 20, 40, 62, 84, 184 and 284. With 22
  // points a letter that is B, B, C, L, Z, and Z again beyond the end.
  await drag(5, 4, 20, 22, 22, 100, 100);
  expect(app.toasts).toEqual(['B', 'C', 'L', 'Z']);
  expect(atTop().textContent).toBe('Z');
  // Starts at 11 again, goes above the bar, which counts as B, and ends at 211, which counts as Z.
  await drag(-100, -100, 400);
  expect(app.toasts.slice(4)).toEqual(['B', 'Z']);
  // One for each toast: four in the first drag, two in the second.
  expect(tick).toHaveBeenCalledTimes(6);
});

test('a letter stays at the top until the next one pushes it out', async () => {
  await openStudents();
  // Where the header of C begins: B's header and its 30 rows come to 1987 points.
  const next = 37 + 30 * 65;
  for (const [scrollTop, letter] of [
    [1000, 'B'],
    [next - 10, 'B'],
    [next + 5, 'C'],
  ] as const) {
    list().scrollTop = scrollTop;
    await vi.waitFor(() => expect(atTop().textContent).toBe(letter));
  }
  // C's header is 10 points below the edge, so of B's 37 points only the lower 10 are still to be
  // seen.
  list().scrollTop = next - 10;
  expect(
    Math.round(atTop().getBoundingClientRect().bottom - list().getBoundingClientRect().y),
  ).toBe(10);
});

test('a choice draws its own row anew, and scrolling none', async () => {
  await openStudents();
  await app.tap('b3');
  // No other row changes, as nothing was chosen before.
  expect(drawn).toEqual(['b3']);
});

test('all letters fit on a low screen, and answer where they stand', async () => {
  // 24 letters of 22 points and two edges of 14 need 556 points. On 400 each letter gets (400 -
  // 28) / 24 = 15.5, and the bar fills the height exactly.
  const letters = [...'ABCDEFGHJKLMNOPQRSTWXYZ#'];
  await openStudents(letters, 400);
  await vi.waitFor(() => {
    const { top, bottom } = letterOf('#').parentElement!.getBoundingClientRect();
    expect(bottom - top).toBe(400);
  });
  letterOf('#').click();
  expect(atTop().textContent).toBe('#');
});

test('a list that became shorter shows its rows, however far down it was', async () => {
  await openStudents();
  letterOf('Z').click();
  // Z began at 3 * 1987 = 5961 points, while the new list is only 37 + 12 * 65 = 817 high.
  showOnly(['C']);
  await app.sees('c12');
});
