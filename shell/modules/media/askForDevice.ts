import { feedbackModule, toast } from '../feedback';

const NAMES = { camera: '相机', audio: '麦克风' };

/** The camera or microphone. When there is none, or the user won't give it, they are told. */
export async function askForDevice(kind: keyof typeof NAMES, wanted: MediaStreamConstraints) {
  try {
    return await navigator.mediaDevices.getUserMedia(wanted);
  } catch (error) {
    const denied = (error as Error).name === 'NotAllowedError';
    if (denied) feedbackModule.showPermissionDenyPopup(kind);
    else toast(`无法打开${NAMES[kind]}`);
  }
}
