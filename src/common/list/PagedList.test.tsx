/*
 * Runs `PagedList` together with `useMonthList` on a small screen of notes, against a server whose
 * replies can be held back, failed or changed. The replies are cut from the shared `notes` array,
 * so a test changes what the server knows by changing that array. Many tests are about order: a
 * reply is held, something newer happens, and then the old reply is let through.
 */
import { useNavigation } from '@react-navigation/native';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { type Group, get, type Loading, type Paging } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { PagedList } from './PagedList';
import { useMonthList } from './usePagedList';

interface Note {
  id: number;
  text: string;
}
interface Query {
  kind?: string;
}
const LIST = 'GET /notes';

const getNotes = (params: Paging & Query, loading?: Loading) =>
  get<{ periods: Group<Note>[] }>('/notes', params, loading);

const Row = ({ item }: { item: Note }) => <Text>{item.text}</Text>;

/**
 * The three texts are the ways to load: 刷新 passes no query, 全部 an empty one and 筛选 one with a
 * `kind`. The last two thus stand for taking a filter off and putting it on.
 */
function Notes() {
  const navigation = useNavigation();
  const notes = useMonthList({
    query: {} as Query,
    load: (paging, loading, query) => getNotes({ ...paging, ...query }, loading),
    id: (row: Note) => row.id,
    open: () => jumpPage(navigation, 'about_us'),
  });
  return (
    <Page title="笔记">
      <Text onPress={() => notes.reload()}>刷新</Text>
      <Text onPress={() => notes.reload({}, false)}>全部</Text>
      <Text onPress={() => notes.reload({ kind: 'late' })}>筛选</Text>
      <PagedList {...notes} row={Row} empty="暂无笔记" />
    </Page>
  );
}

/**
 * Read anew for each reply, so an edit made after the screen has opened shows up in the next load.
 */
let notes: Note[];
function openNotes(count: number) {
  notes = Array.from({ length: count }, (_, id) => ({ id, text: `第${id}条` }));
  // Pages count from 0: with `cpp` 20 and 45 notes, `pn` 2 gives places 40 to 44. A filtered query
  // gets the same single row whatever its page.
  app.answer(LIST, ({ pn, cpp, kind }: Paging & Query) => ({
    periods: [
      {
        period_str: '本月',
        list: kind ? [{ id: 99, text: kind }] : notes.slice(pn * cpp, (pn + 1) * cpp),
      },
    ],
  }));
  return openScreen(Notes);
}

test('a month that goes on on the next page keeps one header', async () => {
  await openNotes(45);
  await app.scrollTo('第44条');
  expect(app.requests(LIST).map(({ pn }) => pn)).toEqual([0, 1, 2]);
  // Each of the three replies brings a group of its own named 本月, so they have to be joined under
  // one header.
  expect(app.count('本月')).toBe(1);
});

test('what has changed meanwhile shows on the way back', async () => {
  await openNotes(3);
  await app.tap('第1条');
  await app.sees('当前版本');
  notes[1].text = '改过了';
  await app.back();
  await app.sees('改过了');
  await app.tap('第2条');
  notes.splice(2, 1);
  await app.back();
  await app.misses('第2条');
});

test('once a row is gone, the next page leaves none out', async () => {
  await openNotes(45);
  await app.tap('第1条');
  await app.sees('当前版本');
  // Each later note moves up by one. With 20 to a page, 第20条 was the first of the second page and
  // is now the last of the first, so asking only for what follows would miss it.
  notes.splice(1, 1);
  await app.back();
  await app.misses('第1条');
  await app.scrollTo('第20条');
});

test('a list that could not be loaded can be tried again, a later page too', async () => {
  // Comes before `openNotes`, because opening the screen already sends the first request.
  app.fail(LIST, '服务器繁忙');
  await openNotes(200); // more than are fetched before a finger moves
  await app.sees('服务器繁忙(500)');
  await app.tap('重试');
  await app.sees('第0条');
  app.setOffline();
  await app.scrollTo('重试');
  app.setOffline(false);
  (await app.sees('重试')).click(); // a finger that moves the list would do, too
  await app.scrollTo('第199条');
});

test('after a page has failed, scrolling to the end again asks for it again', async () => {
  await openNotes(200);
  await app.sees('第0条');
  app.setOffline();
  await app.scrollTo('重试');
  app.setOffline(false);
  const list = document.querySelector('section')!.parentElement!.parentElement!;
  // Moves away from the end, so that the next scroll arrives there anew. The wait for the scroll
  // event keeps both moves from melting into one.
  list.scrollTop -= 100;
  await new Promise((seen) => list.addEventListener('scroll', seen, { once: true }));
  await app.scrollTo('第199条');
});

test('a good reply counts though a later load has failed before it came', async () => {
  await openNotes(3);
  await app.sees('第0条');
  notes[0].text = '改过了';
  // The held reply belongs to 全部, the failure below to 刷新. The older load thus ends last, and its
  // rows must still be shown.
  const letThrough = app.hold(LIST);
  await app.tap('全部');
  app.fail(LIST);
  (await app.sees('刷新')).click();
  await expect.poll(() => app.toasts).toHaveLength(1);
  await letThrough();
  await app.sees('改过了');
});

test('a filter stays when the list is pulled down, and goes when it is taken off', async () => {
  await openNotes(3);
  await app.sees('第0条');
  await app.tap('筛选');
  await app.sees('late');
  await app.pull('late');
  await expect.poll(() => app.requests(LIST)).toHaveLength(3);
  await app.tap('全部');
  await app.sees('第0条');
  // Leaves out the first load, so what remains is the filter, the pull and the filter's removal,
  // in that order.
  const asked = app.requests(LIST).slice(1);
  expect(asked.map(({ kind, pn }) => [kind, pn])).toEqual([
    ['late', 0],
    ['late', 0],
    [undefined, 0],
  ]);
});

test('the next page of the old filter stays out of the new rows', async () => {
  await openNotes(200);
  await app.sees('第0条');
  const letThrough = app.hold(LIST);
  const before = app.requests(LIST).length;
  document.querySelector('section')!.parentElement!.parentElement!.scrollTop = 10_000;
  // Waits until the next page has really been asked for; otherwise the filter might come first and
  // nothing would be late.
  await expect.poll(() => app.requests(LIST).length).toBeGreaterThan(before);
  await app.tap('筛选');
  await app.sees('late');
  await letThrough();
  expect(app.count('第')).toBe(0);
});

test('a month may come without its rows, and says so', async () => {
  app.answer(LIST, () => ({
    periods: [
      { period_str: '本月', list: null },
      { period_str: '上月', list: [{ id: 1, text: '第1条' }] },
    ],
  }));
  await openScreen(Notes);
  await app.sees('第1条');
  await app.sees('本月');
  await app.sees('暂无笔记');
});

test('rows that come as something else are none, and are asked for once', async () => {
  // An object in place of the array must count as no rows, and must not set off requests for more.
  app.answer(LIST, () => ({ periods: [{ period_str: '', list: {} }] }));
  await openScreen(Notes);
  await app.sees('暂无笔记');
  expect(app.requests(LIST)).toHaveLength(1);
});

test('a late reply to an older filter does not replace the newer rows', async () => {
  await openNotes(3);
  await app.sees('第0条');
  // Holds the reply to 全部, so that 筛选, though asked later, is answered first.
  const answerFirst = app.hold(LIST);
  await app.tap('全部');
  await app.tap('筛选');
  await app.sees('late');
  await answerFirst();
  expect(app.count('第0条')).toBe(0);
});

test('a late page of an older filter stays out of the newer rows', async () => {
  await openNotes(200);
  await app.sees('第0条');
  const letThrough = app.hold(LIST);
  await app.scrollTo('第19条');
  await expect.poll(() => app.requests(LIST)).toHaveLength(2);
  await app.tap('筛选');
  await app.sees('late');
  await letThrough();
  expect(app.count('第20条')).toBe(0);
});

test('a late first reply is better than the failure of a newer one', async () => {
  // The hold is set before the screen opens and so catches its first load; the failure is left for
  // 全部.
  const letThrough = app.hold(LIST);
  await openNotes(3);
  app.fail(LIST);
  (await app.sees('全部')).click(); // under the overlay of the first load
  await app.sees('重试');
  await letThrough();
  await app.sees('第0条');
});

test('a list that is loaded anew stays where it is, and with another filter begins at its top', async () => {
  await openNotes(100);
  await app.scrollTo('第50条');
  // Measured before the reload and compared exactly afterwards: the row may change its text but
  // not its place.
  const place = (await app.sees('第50条')).getBoundingClientRect().y;
  notes[50].text = '改过了';
  await app.tap('刷新');
  expect((await app.sees('改过了')).getBoundingClientRect().y).toBe(place);
  await app.tap('全部');
  await app.sees('第0条');
});

test('of a long list, what has changed at the top doesn’t wait for the end', async () => {
  await openNotes(100);
  await app.scrollTo('第50条');
  const before = app.requests(LIST).length;
  // The first hold stops the start of the reload, the second one of the requests that follow it.
  const letThrough = [app.hold(LIST), app.hold(LIST)];
  notes[41] = { id: 41, text: '改过了' };
  await app.tap('刷新');
  await letThrough[0]();
  // More than two new requests while one is still held means that they don't wait for one another.
  await expect.poll(() => app.requests(LIST).length).toBeGreaterThan(before + 2); // side by side
  // The changed note stays out of sight until the second held reply has come as well.
  expect(app.count('改过了')).toBe(0);
  await letThrough[1]();
  await app.sees('改过了');
});

test('pages of a long list that fail together are told of once', async () => {
  await openNotes(100);
  await app.scrollTo('第99条');
  const letThrough = app.hold(LIST);
  // The first request of the reload is held and then succeeds; the four after it fail, yet a
  // single toast is expected.
  for (let page = 1; page < 5; page++) app.fail(LIST, '网络繁忙');
  await app.tap('刷新');
  await letThrough();
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
});

test('what a long list shows on the way stays out of the rows of a filter', async () => {
  await openNotes(200);
  await app.scrollTo('第150条');
  await app.tap('第150条');
  await app.sees('当前版本');
  const letThrough = Array.from({ length: 4 }, () => app.hold(LIST));
  await app.back();
  // The reload on the way back must have begun before the filter is tapped, or no old replies
  // would be under way.
  await expect.poll(() => app.requests(LIST).at(-1)?.pn).toBe(0);
  await app.tap('筛选');
  // Let through out of order, the third before the second, so the result can't hang on replies
  // coming in the order they were asked for.
  await letThrough[0]();
  await letThrough[2]();
  await letThrough[1]();
  await letThrough[3]();
  await app.sees('late');
  await app.misses('第0条');
});

test('an empty list says so', async () => {
  await openNotes(0);
  await app.sees('暂无笔记');
});
