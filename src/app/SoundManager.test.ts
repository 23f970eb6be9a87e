/*
 * Runs the sound manager against a fake player whose loading, position and end the test decides.
 * Events are written down as short strings in `heard`, and toasts are read from the shell's list.
 * Fake timers drive the progress tick of one second. The lists of players, events and toasts are
 * shared by all tests and emptied after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { installNative } from '../../shell/installNative';
import { toasts } from '../../shell/modules/feedback';

/** The phone's player, in the test's hands. */
class FakePlayer {
  /**
   * Stays pending until the test settles it, which makes loading take as long as a test needs.
   */
  loaded = Promise.withResolvers<void>();
  sounds = false;
  released = false;
  position = 0;
  constructor(
    readonly url: string,
    readonly onEnd: () => void,
  ) {
    players.push(this);
  }
  async play() {
    await this.loaded.promise;
    // A player released while it was loading stays silent when the load comes through.
    this.sounds = !this.released;
  }
  pause() {
    this.sounds = false;
  }
  progress = async () => this.position;
  seek(progress: number) {
    this.position = progress;
  }
  release() {
    this.sounds = false;
    this.released = true;
  }
}
const players: FakePlayer[] = [];
// Vitest lifts this call above the imports. The class is touched only when a player is opened, by
// which time it exists.
vi.mock('./AudioPlayer', () => ({
  openAudio: (url: string, onEnd: () => void) => new FakePlayer(url, onEnd),
}));

// The modules below are imported dynamically because static imports would run before this call.
installNative(async () => new Response());
const { SoundManager, stopAudio } = await import('./SoundManager');
const { listen } = await import('./events');

/** What the controls heard since the last look, such as "a playing 0.5". */
const heard: string[] = [];
/**
 * Empties the list as it returns it, so each expectation covers only what came since the last one.
 */
const hears = () => heard.splice(0);
// A stop carries an empty key and no status, so it is written as plain "stop" once trimmed.
listen('audioPlayer', ({ audioKey, status = 'stop', progress = '' }) =>
  heard.push(`${audioKey} ${status} ${progress}`.trim()),
);
listen('download', ({ audioKey, status }) => heard.push(`${audioKey} ${status || 'ready'}`));

/**
 * Lets waiting promise callbacks run without moving the clock, so no progress tick falls due.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
/**
 * For a clip that is already open no new player is made: the last one is returned, and resolving
 * its promise again does nothing.
 */
async function play(key: string) {
  SoundManager.play(`https://school/${key}.mp3`, key);
  const player = players.at(-1)!;
  player.loaded.resolve();
  await settle();
  return player;
}

beforeEach(() => {
  vi.useFakeTimers();
});
// Stopping comes first, while the fake clock that owns the interval is still in place, and its own
// event is then wiped with the rest.
afterEach(() => {
  stopAudio();
  vi.useRealTimers();
  for (const list of [players, heard, toasts]) list.length = 0;
});

test('a clip loads, plays, pauses, plays on and ends', async () => {
  const player = await play('a');
  expect(hears()).toEqual(['a downloading', 'a ready', 'a playing 0']);

  player.position = 0.5;
  await vi.advanceTimersByTimeAsync(1000);
  expect(hears()).toEqual(['a playing 0.5']);

  await play('a');
  expect(player.sounds).toBe(false);
  // Three ticks would have been due here, but pausing cleared the interval.
  await vi.advanceTimersByTimeAsync(3000);
  expect(hears()).toEqual(['a pause']);

  await play('a');
  expect(player.sounds).toBe(true);
  player.position = 1.2; // some players run past the end
  await vi.advanceTimersByTimeAsync(1000);
  expect(hears()).toEqual(['a playing 0.5', 'a playing 1']);

  // Pausing and playing on marked the clip as handled, which is why its end is toasted here.
  player.onEnd();
  await vi.advanceTimersByTimeAsync(3000);
  expect(hears()).toEqual(['a playEnd']);
  expect(toasts).toEqual(['播放结束']);
  expect(player.released).toBe(true);
  expect(players).toHaveLength(1);
});

// Nobody paused or moved this clip, so no toast is due. Its end also clears the current clip, so
// the same key opens a second player.
test('a clip heard through ends without a word, and can be played again', async () => {
  (await play('a')).onEnd();
  await play('a');
  expect(toasts).toEqual([]);
  expect(players.map((one) => one.sounds)).toEqual([false, true]);
});

test('another clip takes the place of the one that plays', async () => {
  const first = await play('a');
  hears();
  const second = await play('b');
  expect(hears()).toEqual(['a playEnd', 'b downloading', 'b ready', 'b playing 0']);
  expect([first.released, second.sounds]).toEqual([true, true]);
  // A late end from the replaced player is ignored, since it no longer belongs to the current
  // clip.
  first.onEnd();
  expect(hears()).toEqual([]);
});

test('only the last of several clips that load is heard', async () => {
  SoundManager.play('https://school/a.mp3', 'a');
  SoundManager.play('https://school/b.mp3', 'b');
  SoundManager.play('https://school/b.mp3', 'b'); // an impatient tap changes nothing
  // Dropping a clip that still loads reports it ready, so its control does not go on showing a
  // download.
  expect(hears()).toEqual(['a downloading', 'a ready', 'a playEnd', 'b downloading']);
  const [first, second] = players;
  expect(players).toHaveLength(2);

  second.loaded.resolve();
  await settle();
  // The first clip finishes loading after the second has taken over, and must neither sound nor
  // report.
  first.loaded.resolve();
  await settle();
  expect(hears()).toEqual(['b ready', 'b playing 0']);
  expect([first.sounds, second.sounds]).toEqual([false, true]);
});

test('a clip that is stopped while it loads stays silent', async () => {
  SoundManager.play('https://school/a.mp3', 'a');
  stopAudio();
  // The rejection arrives when no clip is current, so it raises neither an error nor a toast.
  players[0].loaded.reject(new Error('gone'));
  await settle();
  expect(hears()).toEqual(['a downloading', 'a ready', 'stop']);
  expect(toasts).toEqual([]);
});

test('a clip that cannot be loaded says so and can be tried again', async () => {
  SoundManager.play('https://school/a.mp3', 'a');
  players[0].loaded.reject(new Error('404'));
  await settle();
  // The error is told first. Stopping then ends the download state and sends the general stop.
  expect(hears()).toEqual(['a downloading', 'a error', 'a ready', 'stop']);
  expect(toasts).toEqual(['音频资源加载失败']);
  expect((await play('a')).sounds).toBe(true);
});

test('the slider holds the clip and lets it go on elsewhere', async () => {
  const player = await play('a');
  hears();
  SoundManager.onSlidingStart();
  // The interval still ticks while the slider is held, but the paused state keeps it from
  // reporting.
  await vi.advanceTimersByTimeAsync(2000);
  expect(player.sounds).toBe(false);
  expect(hears()).toEqual([]); // the slider stays under the finger

  SoundManager.onSlidingComplete(0.7);
  await settle();
  expect(player.sounds).toBe(true);
  expect(hears()).toEqual(['a playing 0.7']);

  stopAudio();
  // With no clip left there is nothing to seek, so only the stop is heard.
  SoundManager.onSlidingComplete(0.2); // let go of too late
  expect(hears()).toEqual(['stop']);
});

test('without an address or a key nothing plays', async () => {
  SoundManager.play('', 'a');
  SoundManager.play('https://school/a.mp3', '');
  expect(players).toHaveLength(0);
  expect(toasts).toEqual(['音频地址错误']);
});

// Hiding the document counts as going to the background, which releases the player.
test('the background silences the app', async () => {
  const player = await play('a');
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  expect(player.released).toBe(true);
});
