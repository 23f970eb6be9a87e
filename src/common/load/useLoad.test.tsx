/*
 * Draws `useLoad` in small pages and judges it by the texts, toasts and requests that follow.
 * `RoomPage` and `TeacherPage` load on showing, on a tap or after a post, while `BoardPage` also
 * looks again by itself every 60 ms. The fake server in `app` answers, fails, loses or holds a
 * reply, and a held one comes when the function that `hold` returned is called. That lets a test
 * choose the order in which replies arrive, which most of the rules about late replies depend on.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { get, LOADING, type Loading, post } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Loaded } from './Loaded';
import { useLoad } from './useLoad';

interface Room {
  name: string;
}
const getRoom = (loading: Loading) => get<Room>('/room', {}, loading);

function RoomPage() {
  const navigation = useNavigation();
  const room = useLoad(getRoom);
  return (
    <Page>
      <Text onPress={() => room.reload(undefined, false)}>刷新</Text>
      <Text onPress={() => room.change(({ name }) => ({ name: `${name}*` }))}>改名</Text>
      <Text onPress={() => jumpPage(navigation, 'about_us')}>别处</Text>
      <Text onPress={async () => (await room.latest()) && jumpPage(navigation, 'setting')}>
        编辑
      </Text>
      <Text onPress={() => post('/room/clean', {}, LOADING)}>打扫</Text>
      <Loaded {...room}>{({ name }) => <Text>{name}</Text>}</Loaded>
    </Page>
  );
}

/** Opens the page of a room that is called something else after each request. */
async function openRoom() {
  let names = 0;
  // The number tells which request a text on screen came from: 教室2 is the reply to the second.
  app.answer('GET /room', () => ({ name: `教室${++names}` }));
  await openScreen(RoomPage);
}

test('a failed first load can be tried again', async () => {
  app.fail('GET /room', '', 500);
  await openRoom();
  await app.sees('网络开小差了~请检查网络后重试(500)');
  await app.tap('重试');
  await app.sees('教室1');
});

test('a good first reply counts though a later load has failed before it came', async () => {
  const letThrough = app.hold('GET /room');
  await openRoom();
  app.fail('GET /room');
  (await app.sees('刷新')).click(); // as a timer does, under the overlay of the first load
  await app.sees('重试');
  // This is load 1, older than the failed load 2. It still counts, because a reply is dropped only
  // if a later load has already brought data, and it takes the error away with it.
  await letThrough();
  await app.sees('教室1');
  expect(app.count('重试')).toBe(0);
});

test('it loads again whenever it shows again, and keeps what it has when that fails', async () => {
  await openRoom();
  await app.sees('教室1');
  await app.tap('别处');
  await app.sees('关于我们');
  app.fail('GET /room');
  await app.back();
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('教室1');
});

test('what is asked for under another page comes once, on the way back', async () => {
  await openRoom();
  const refresh = await app.sees('刷新');
  await app.tap('别处');
  await app.sees('关于我们');
  // Without focus `reload` sends nothing, so the two requests counted below are the first load and
  // the one on the way back.
  refresh.click(); // as an event does
  await app.back();
  await app.sees('教室2');
  expect(app.requests('GET /room')).toHaveLength(2);
});

// Unlike other failures, 404 and 403 clear the data that is shown, so the error takes its place.
test.each([
  ['was deleted', '教室不存在或已删除', 404],
  ['is closed to the user', '您没有权限', 403],
])('what %s meanwhile is not shown any more', async (_, msg, code) => {
  await openRoom();
  await app.tap('别处');
  app.fail('GET /room', msg, code);
  await app.back();
  await app.sees(`${msg}(${code})`);
  await app.misses('教室1');
});

test('it loads again when something was refused there, or may have been done as its reply got lost', async () => {
  await openRoom();
  app.answer('POST /room/clean', () => ({}));
  app.fail('POST /room/clean', '同事已打扫', 422);
  await app.tap('打扫');
  await app.sees('教室2');
  app.lose('POST /room/clean');
  await app.tap('打扫');
  await app.sees('教室3');
});

const getTeacher = (loading: Loading) =>
  get<{ room?: { teacher: { name: string } | null } }>('/room', {}, loading);

function TeacherPage() {
  const reply = useLoad(getTeacher, { of: 'room.teacher' });
  return (
    <Page>
      <Loaded {...reply}>{({ room }) => <Text>{room.teacher?.name}</Text>}</Loaded>
    </Page>
  );
}

test('a reply without the record that the page is about is a failure', async () => {
  // The first reply lacks `room` and the second has a `teacher` of null. Both break the path
  // `room.teacher`, so each ends as an error although the request itself succeeded.
  let reply: Awaited<ReturnType<typeof getTeacher>> = {};
  app.answer('GET /room', () => reply);
  await openScreen(TeacherPage);
  await app.sees('重试');
  reply = { room: { teacher: null } };
  await app.tap('重试');
  await app.sees('重试');
  reply = { room: { teacher: { name: '周老师' } } };
  await app.tap('重试');
  await app.sees('周老师');
});

test('a late reply neither replaces a newer one nor undoes a change', async () => {
  await openRoom();
  await app.sees('教室1');
  const endSecond = app.hold('GET /room');
  await app.tap('刷新');
  const endThird = app.hold('GET /room');
  await app.tap('刷新');
  // Loads 2 and 3 are under way, so the change is noted as made after load 3. The reply to 3 may
  // not know of it and gets it applied again, giving 教室3*. The reply to 2 is then older than what
  // is shown and is dropped.
  await app.tap('改名');
  await endThird();
  await app.sees('教室3*');
  await endSecond();
  await app.sees('教室3*');
});

test('a form does not open over the page that the user has gone to meanwhile', async () => {
  await openRoom();
  await app.sees('教室1');
  const letThrough = app.hold('GET /room');
  await app.tap('编辑');
  (await app.sees('别处')).click(); // as fast as the overlay comes
  await app.sees('关于我们');
  // The load succeeds, but `latest` resolves with nothing once the page has lost focus, so the
  // tap's handler doesn't go on to the form.
  await letThrough();
  await app.sees('关于我们');
  await app.back();
  await app.sees('编辑');
});

const BOARD = 'GET /board';
const FULL = 9;

/** How busy a school is: always of now, unless somebody looks at another month. */
function BoardPage() {
  const [isPaused, setPaused] = useState(false);
  const board = useLoad((loading, month) => get<{ count: number }>('/board', { month }, loading), {
    query: '五月',
    every: isPaused ? undefined : 60,
    // With a count of 9 the looking ends, though `every` is still 60.
    until: ({ count }) => count === FULL,
  });
  return (
    <Page>
      <Text onPress={() => board.reload('六月', false)}>下月</Text>
      <Text onPress={() => setPaused(!isPaused)}>{isPaused ? '继续' : '暂停'}</Text>
      <Loaded {...board}>{({ count }) => <Text>{`${board.query}${count}次`}</Text>}</Loaded>
    </Page>
  );
}

test('it looks anew by itself, after a failure too, and tells nobody of that', async () => {
  let count = 0;
  app.answer(BOARD, () => ({ count }));
  await openScreen(BoardPage);
  await app.sees('五月0次');
  // A failure ends a load as well, and each end sets the timer for the next look. That one brings
  // the 3.
  app.fail(BOARD);
  count = 3;
  await app.sees('五月3次');
  expect(app.toasts).toEqual([]);

  const expectRest = async () => {
    const asked = app.requests(BOARD).length;
    // Over three times the 60 ms between looks, so a timer still running would add a request.
    await new Promise((over) => setTimeout(over, 200));
    expect(app.requests(BOARD).length).toBe(asked);
  };
  await app.tap('暂停');
  await app.sees('继续');
  await expectRest();
  await app.tap('继续');
  count = FULL;
  await app.sees('五月9次');
  await expectRest();
});

test('a look that hangs does not keep the next one waiting', async () => {
  // Only intervals are faked, and before the page sets its first. The look after 60 ms uses a
  // timeout and still runs in real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  let count = 0;
  app.answer(BOARD, () => ({ count }));
  await openScreen(BoardPage);
  await app.sees('五月0次');
  const letThrough = app.hold(BOARD);
  const asked = app.requests(BOARD).length;
  // Waits until a look has been sent and is held. As it doesn't end, no new timeout is set, and
  // only the interval can bring another.
  await expect.poll(() => app.requests(BOARD).length).toBeGreaterThan(asked);
  await new Promise((over) => setTimeout(over, 200));
  count = 3;
  // The interval is 60 + 10,000 = 10,060 ms, so 11,000 lets it fire once.
  vi.advanceTimersByTime(11_000);
  await app.sees('五月3次');
  await letThrough();
  vi.useRealTimers();
});

test('a month that was chosen stays chosen, whatever is looked at meanwhile', async () => {
  // Both months have two letters, so the count is 2 either way and only the month in the text
  // tells them apart.
  app.answer(BOARD, ({ month }: { month: string }) => ({ count: month.length }));
  await openScreen(BoardPage);
  await app.sees('五月2次');
  const letThrough = app.hold(BOARD);
  await app.tap('下月');
  // The timeout set before the tap still runs. A look without a query takes that of the newest
  // load, which is 六月 even before its reply has come.
  await app.sees('六月2次'); // by the next look, which asks for it too
  await letThrough();
  await app.sees('六月2次');
});
