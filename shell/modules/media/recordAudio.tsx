/*
 * Records from the microphone while a sheet is open and turns the result into a WAV file. The
 * recorder runs beside the dialog, whose answer only decides whether the sound is kept. After it
 * closes, the recorder is stopped, its pieces are joined and decoded, and the first channel is
 * written out and stored.
 */
import { useEffect, useState } from 'react';
import { type Answer, openDialog, useLeave } from '../dialogs/openDialog';
import { Sheet } from '../dialogs/Sheet';
import { toast } from '../feedback';
import { askForDevice } from './askForDevice';
import { keepFile } from './localFiles';
import './media.css';
import { wavFile } from './wavFile';

/** A recording, or nothing when the user leaves it. */
export async function recordAudio() {
  const microphone = await askForDevice('audio', { audio: true });
  if (!microphone) return;
  const recorder = new MediaRecorder(microphone);
  const pieces: Blob[] = [];
  const stopped = Promise.withResolvers<void>();
  recorder.ondataavailable = ({ data }) => pieces.push(data);
  recorder.onstop = () => stopped.resolve();
  recorder.start();

  const wanted = await openDialog<true>('sheet', (answer) => <Recorder answer={answer} />);
  // Calling stop on a recorder that has already ended would throw.
  if (recorder.state === 'recording') recorder.stop(); // or it has been unplugged
  // The recorder hands over its last piece just before the stop event, so pieces is complete only
  // after this.
  await stopped.promise;
  // Comes before the check of the answer, so that the microphone is released after a cancelled
  // recording too.
  for (const track of microphone.getTracks()) track.stop();
  if (!wanted) return;

  const sound = await decode(new Blob(pieces)).catch(() => undefined);
  if (!sound) return void toast('录音失败，请重试');
  // Decoding has already resampled the sound to RATE, so the rate written into the file fits its
  // samples.
  const { path, fileId } = await keepFile(wavFile(sound.getChannelData(0), RATE));
  // Whole seconds, but at least one: 0.3 becomes 1 and 2.6 becomes 3.
  return { path, fileId, duration: Math.max(1, Math.round(sound.duration)) };
}

const RATE = 16_000;

/** Browsers record in formats of their own, which others can't play and which don't tell their length. */
const decode = async (recorded: Blob) =>
  new OfflineAudioContext(1, 1, RATE).decodeAudioData(await recorded.arrayBuffer());

function Recorder({ answer }: { answer: Answer<true> }) {
  const [seconds, setSeconds] = useState(0);
  const leave = useLeave('确定放弃这段录音？');
  // This clock is for show; the duration handed back comes from the decoded sound.
  useEffect(() => {
    const clock = setInterval(() => setSeconds((old) => old + 1), 1000);
    return () => clearInterval(clock);
  }, []);
  return (
    <Sheet title="正在录音" onClose={leave}>
      <time className="recording">
        {Math.floor(seconds / 60)}:{String(seconds % 60).padStart(2, '0')}
      </time>
      <footer>
        <button type="button" className="quiet" onClick={leave}>
          取消
        </button>
        <button type="button" className="primary" onClick={() => answer(true)}>
          完成
        </button>
      </footer>
    </Sheet>
  );
}
