import Sound from 'react-native-sound';

/** Plays one remote clip. */
export interface AudioPlayer {
  /** Plays on from where it stands. Settles once it sounds, or can't be loaded. */
  play(): Promise<void>;
  pause(): void;
  /** Where it stands, from 0 to 1. */
  progress(): Promise<number>;
  seek(progress: number): void;
  release(): void;
}

export function openAudio(url: string, onEnd: () => void): AudioPlayer {
  Sound.setCategory('Playback'); // heard with the ringer off too
  let released = false;
  let sound: Sound;
  const loaded = new Promise<void>((resolve, reject) => {
    sound = new Sound(url, '', (error) => {
      if (released) sound.release();
      else if (error) reject(error);
      else resolve();
    });
  });
  return {
    async play() {
      await loaded;
      sound.play(onEnd);
    },
    pause: () => void sound.pause(),
    progress: () =>
      new Promise((resolve) =>
        sound.getCurrentTime((seconds) => resolve(seconds / sound.getDuration())),
      ),
    seek: (progress) => void sound.setCurrentTime(progress * sound.getDuration()),
    release() {
      released = true;
      sound.release();
    },
  };
}
