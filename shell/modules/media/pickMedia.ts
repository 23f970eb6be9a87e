import type { PickedMedia } from '../../../src/app/NativeUtils/Native';
import { feedbackModule, toast } from '../feedback';
import { chooseFiles } from './chooseFiles';
import { keepFile } from './localFiles';
import { takePhoto } from './takePhoto';
import { videoFacts } from './videoFacts';

interface Options {
  openCamera: boolean;
  type?: 'image' | 'video';
  max_count?: number;
}

/** Files from the browser's dialog or a picture from the camera; none when the user leaves. */
export async function pickMedia({ openCamera, type = 'image', max_count = 1 }: Options) {
  const files: Blob[] = openCamera ? await takePhoto() : await chooseFiles(`${type}/*`, max_count);
  if (!files.length) return [];
  if (files.length > max_count) toast(`最多还能添加${max_count}个`);

  feedbackModule.showLoading('处理中...'); // a long video takes its time
  const picked: PickedMedia[] = [];
  for (const file of files.slice(0, max_count)) {
    const kept = await keepFile(file);
    const { duration, frame } = type === 'video' ? await videoFacts(kept.path) : {};
    const cover = frame && (await keepFile(frame)).path;
    picked.push({ ...kept, duration, cover });
  }
  feedbackModule.hideLoading();
  return picked;
}
