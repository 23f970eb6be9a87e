/*
 * Plays a clip through the browser's own audio element, with progress and seek turning its seconds
 * into a share of the duration and back.
 */
import type { AudioPlayer } from './AudioPlayer';

interface AudioElement {
  play(): Promise<void>;
  pause(): void;
  currentTime: number;
  readonly duration: number;
  onended: (() => void) | null;
  onerror: (() => void) | null;
  src: string;
}
declare const Audio: new (url: string) => AudioElement;

export function openAudio(url: string, onEnd: () => void): AudioPlayer {
  const audio = new Audio(url);
  audio.onended = onEnd;
  audio.onerror = onEnd;
  return {
    play: () => audio.play(),
    pause: () => audio.pause(),
    progress: async () => audio.currentTime / audio.duration,
    seek(progress) {
      audio.currentTime = progress * audio.duration;
    },
    release() {
      // Both handlers go first, so that nothing set off by stopping the clip reaches onEnd after
      // release.
      audio.onended = null;
      audio.onerror = null;
      audio.pause();
      audio.src = ''; // ends the download
    },
  };
}
