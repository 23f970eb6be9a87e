/*
 * Drives the search over a small screen of notes in a real browser, against an endpoint whose
 * answers the tests set. `openSearch` has to come before `put`: it sets the answer, opens the
 * screen and waits for the field, which is then found as the focused element. What was asked is
 * read back through `searched` as text and page number run together, so 'abc0' is the first page
 * for 'abc'.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { app, openScreen } from '../../../test/openPage';
import { get, type Paging } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { CommonAlertInput } from '../sheet/CommonAlertInput';
import { CommonSearchView } from './CommonSearchView';
import { useSearch } from './useSearch';

interface Note {
  id: number;
  text: string;
}
const SEARCH = 'GET /notes/search';
const findNotes = async (kw: string, paging: Paging) =>
  (await get<{ notes: Note[] }>('/notes/search', { kw, ...paging })).notes;
const Row = ({ item }: { item: Note }) => <Text>{item.text}</Text>;

/**
 * With `asks`, a pressed row puts a dialog over the search, and the search closes only when the
 * dialog answers with a text. Otherwise the row's text is toasted and the search closes by itself.
 */
function Notes({ asks = false }) {
  const openModal = useModal();
  const search = useSearch(findNotes, { paged: true });
  return (
    <>
      <Text onPress={search.show}>打开搜索</Text>
      <CommonSearchView
        {...search}
        row={Row}
        id={(note) => note.id}
        staysOpen={asks}
        open={async (note) => {
          if (!asks) return toast(note.text);
          if (await openModal(CommonAlertInput, { title: `改${note.text}` })) search.close();
        }}
        additionalView={<Text onPress={search.again}>所有校区</Text>}
        clickAgainBackspace={() => toast('退格')}
      />
    </>
  );
}

/**
 * Serves `count` notes cut into pages. With 25 notes and 20 to a page, page 0 holds ids 0 to 19
 * and page 1 ids 20 to 24.
 */
async function openSearch(count: number, asks = false) {
  app.answer(SEARCH, ({ kw, pn, cpp }: { kw: string } & Paging) => ({
    notes: Array.from({ length: count }, (_, id) => ({ id, text: `${kw}第${id}条` })).slice(
      pn * cpp,
      (pn + 1) * cpp,
    ),
  }));
  await openScreen(Notes, { asks });
  await app.tap('打开搜索');
  await app.sees('请输入搜索内容');
}
const searched = () => app.requests(SEARCH).map(({ kw, pn }) => `${kw}${pn}`);
const field = () => document.activeElement as HTMLInputElement;
/** Changes the field's text at once, as no keyboard does on a busy machine. */
function put(text: string, isComposing = false) {
  // React puts a setter of its own on the element to remember the last value. Assigning `value`
  // directly would update that memory too, and the event below would count as no change, so the
  // setter of the prototype is called instead.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(field(), text);
  field().dispatchEvent(new InputEvent('input', { bubbles: true, isComposing }));
}
/** Longer than the wait after the last letter. */
const pause = () => new Promise((over) => setTimeout(over, 600));

test('typing quickly searches once, and a reply that comes late is dropped', async () => {
  await openSearch(2);
  // Replies are held back from here until `letThrough` is called, so 'abc' is still unanswered
  // when the text changes again.
  const letThrough = app.hold(SEARCH);
  for (const text of ['a', 'ab', 'abc']) put(text);
  await expect.poll(searched).toEqual(['abc0']);
  // A new text makes the request for 'abc' outdated at once, before its own request is sent. The
  // reply let through next must leave no rows behind.
  put('ab');
  await letThrough();
  expect(app.count('abc第0条')).toBe(0);
  await app.sees('ab第0条');

  // A failed search leaves the rows of the last good one standing, here those for 'ab'.
  app.fail(SEARCH);
  put('abx');
  await expect.poll(searched).toEqual(['abc0', 'ab0', 'abx0']);
  await app.sees('ab第0条');
  await app.tap('清空');
  await expect.poll(searched).toEqual(['abc0', 'ab0', 'abx0', '0']); // no text is a search, too
});

test('a search in vain says so, until another word is typed', async () => {
  await openSearch(0);
  put('a');
  await app.sees('暂无数据');
  // The second search fails, so nobody knows whether 'ab' has results. The message belongs to the
  // text that was answered, 'a', and must not come back for another.
  app.fail(SEARCH);
  put('ab');
  await app.misses('暂无数据');
  await expect.poll(searched).toEqual(['a0', 'ab0']);
  await pause();
  expect(app.count('暂无数据')).toBe(0);
});

test('after a search is cleared the next letter belongs to the next one', async () => {
  await openSearch(1);
  await userEvent.keyboard('a');
  await userEvent.click(await app.sees('清空'));
  // Typed without a click into the field: this also shows that clearing gives the focus back.
  await userEvent.keyboard('b');
  await app.sees('b第0条');
});

test('opening a row closes the search, which then begins anew', async () => {
  await openSearch(2);
  put('a');
  await app.tap('a第1条');
  expect(app.toasts).toEqual(['a第1条']);
  await app.misses('取消');
  await app.tap('打开搜索');
  await app.sees('请输入搜索内容');
  expect(app.count('第1条')).toBe(0);

  // The button is looked up before typing, so that the click follows the letter well within the
  // half second of waiting. Closing then drops the timer, and 'b' is never asked for.
  const cancel = await app.sees('取消');
  put('b');
  cancel.click();
  await pause();
  expect(searched()).toEqual(['a0']);
});

test('a row can ask something over the search', async () => {
  await openSearch(2, true);
  put('a');
  await app.tap('a第1条');
  await app.sees('改a第1条');
  // Cancelling answers with nothing, so the search keeps its rows and another one can be tapped.
  await app.tap('取消');
  await app.tap('a第0条');
  await app.type('改a第0条', '新');
  await app.tap('确定');
  await app.sees('打开搜索');
});

test('results go on page by page, and a filter beside them searches again', async () => {
  await openSearch(25);
  put('a');
  await app.scrollTo('a第24条');
  // The first page is full with 20 rows, so a second is expected. That one brings only 5 and ends
  // the list.
  expect(searched()).toEqual(['a0', 'a1']);
  const list = document.querySelector('section')!.parentElement!.parentElement!;
  expect(list.scrollTop).toBeGreaterThan(0);
  await app.tap('所有校区');
  await expect.poll(() => searched()[2]).toBe('a0');
  await expect.poll(() => list.scrollTop).toBe(0);
});

test('nothing is searched while characters are put together', async () => {
  await openSearch(2);
  put('ni', true);
  await pause();
  expect(searched()).toEqual([]);
  // This text is still marked as unfinished. Only the event after it releases the search, with the
  // text the field holds by then.
  put('你', true);
  field().dispatchEvent(new CompositionEvent('compositionend', { bubbles: true }));
  await expect.poll(searched).toEqual(['你0']);
});

test('backspace is told only where nothing is left to delete', async () => {
  await openSearch(0);
  // The first Backspace still finds the 'a' to delete and stays silent, the next one finds an
  // empty field.
  await userEvent.keyboard('a{Backspace}');
  expect(app.toasts).toEqual([]);
  await userEvent.keyboard('{Backspace}');
  expect(app.toasts).toEqual(['退格']);
});
