/*
 * Shows the camera's live picture on a full page and takes one frame of it as the photo. The
 * stream is opened before the dialog and stopped after it, so it lives exactly as long as the user
 * may need it. The answer is a list, to be handled like the files of a file dialog.
 */
import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { type Answer, openDialog } from '../dialogs/openDialog';
import { askForDevice } from './askForDevice';
import './media.css';
import { frameOf } from './videoFacts';

/** One picture from the camera, or none when the user leaves. */
export async function takePhoto() {
  const camera = await askForDevice('camera', { video: { facingMode: 'environment' } });
  if (!camera) return [];
  const photo = await openDialog<Blob>('page', (answer) => (
    <Camera stream={camera} answer={answer} />
  ));
  for (const track of camera.getTracks()) track.stop();
  return photo ? [photo] : [];
}

function Camera({ stream, answer }: { stream: MediaStream; answer: Answer<Blob> }) {
  const video = useRef<HTMLVideoElement>(null);
  const shoot = async () => {
    // The width is 0 until the camera delivers a picture. A tap before that does nothing, as there
    // is no frame to draw.
    if (video.current?.videoWidth) answer(await frameOf(video.current));
  };
  // A stream can't be given as an attribute, so it is attached as soon as the element exists.
  const show = (element: HTMLVideoElement | null) => {
    video.current = element;
    if (element) element.srcObject = stream;
  };
  return (
    <div className="viewer">
      <video ref={show} autoPlay muted playsInline />
      <nav>
        <button type="button" className="icon" aria-label="取消" onClick={() => answer()}>
          <X />
        </button>
      </nav>
      <button type="button" className="shutter" aria-label="拍照" onClick={shoot} />
    </div>
  );
}
