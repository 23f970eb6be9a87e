import { AppState } from 'react-native';
import { type AudioPlayer, openAudio } from './AudioPlayer';
import { emit } from './events';
import { toast } from './NativeUtils/feedback';

export interface AudioPlayerEvent {
  /** Absent when all has been stopped. */
  status?: 'playing' | 'pause' | 'playEnd' | 'error';
  audioKey: string;
  /** Where a playing clip stands, from 0 to 1. */
  progress?: number;
}

declare module './events' {
  interface AppEvents {
    audioPlayer: AudioPlayerEvent;
    download: { status: 'downloading' | ''; audioKey: string };
  }
}

interface Clip {
  url: string;
  key: string;
  player: AudioPlayer;
  state: 'loading' | 'playing' | 'paused';
  /** The user paused or moved it, and is told of its end. */
  handled?: boolean;
}

let clip: Clip | undefined;
let ticking: ReturnType<typeof setInterval> | undefined;

/** The app's one audio player. Controls hear what it does, each under the key it plays with. */
export const SoundManager = {
  /** Plays a clip in place of any other. The same clip again is paused, or played on. */
  play(url: string, key: string) {
    if (!url) return toast('音频地址错误');
    if (!key) return;
    if (clip?.url !== url || clip.key !== key) return load(url, key);
    if (clip.state === 'playing') pause(clip);
    else if (clip.state === 'paused') playOn(clip);
  },
  /** The user holds the slider. */
  onSlidingStart() {
    if (clip?.state !== 'playing') return;
    clip.state = 'paused';
    clip.player.pause();
  },
  /** The user has let go of the slider, at a place from 0 to 1. */
  onSlidingComplete(progress: number) {
    if (!clip || clip.state === 'loading') return;
    clip.player.seek(progress);
    playOn(clip);
  },
};

/** Stops whatever plays. Opening a page and leaving one do it for every screen. */
export function stopAudio() {
  if (!clip) return;
  drop(clip);
  emit('audioPlayer', { audioKey: '' });
}

AppState.addEventListener('change', (state) => {
  if (state === 'background') stopAudio();
});

function load(url: string, key: string) {
  if (clip) end(clip);
  const next: Clip = { url, key, state: 'loading', player: openAudio(url, () => finish(next)) };
  clip = next;
  emit('download', { status: 'downloading', audioKey: key });
  next.player.play().then(
    () => {
      if (clip !== next) return; // another was asked for, or none
      emit('download', { status: '', audioKey: key });
      tellProgress(next);
    },
    () => fail(next),
  );
}

function playOn(current: Clip) {
  current.handled = true;
  current.player.play().catch(() => current.state === 'playing' && fail(current));
  tellProgress(current);
}

function pause(current: Clip) {
  current.state = 'paused';
  current.player.pause();
  clearInterval(ticking);
  emit('audioPlayer', { status: 'pause', audioKey: current.key });
}

function tellProgress(current: Clip) {
  const tell = async () => {
    const progress = Math.min(1, await current.player.progress());
    if (clip !== current || current.state !== 'playing') return;
    emit('audioPlayer', { status: 'playing', audioKey: current.key, progress });
  };
  current.state = 'playing';
  clearInterval(ticking);
  ticking = setInterval(tell, 1000);
  tell();
}

function drop({ state, key, player }: Clip) {
  clip = undefined;
  clearInterval(ticking);
  player.release();
  if (state === 'loading') emit('download', { status: '', audioKey: key });
}

function end(current: Clip) {
  drop(current);
  emit('audioPlayer', { status: 'playEnd', audioKey: current.key });
}

/** The clip has played to its end. */
function finish(current: Clip) {
  if (clip !== current || current.state === 'loading') return;
  if (current.handled) toast('播放结束');
  end(current);
}

function fail(current: Clip) {
  if (clip !== current) return;
  emit('audioPlayer', { status: 'error', audioKey: current.key });
  toast('音频资源加载失败');
  stopAudio();
}
