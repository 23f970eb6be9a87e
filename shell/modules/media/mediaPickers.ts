/*
 * Offers the single and the multiple picker over one shared routine, which gets files from the
 * camera or the file dialog, keeps each and describes it. Both pickers turn its empty list into
 * the cancelled answer.
 */
import type { Native, PickedMedia } from '../../../src/app/NativeUtils/Native';
import { feedbackModule, toast } from '../feedback';
import { chooseFiles } from './chooseFiles';
import { keepFile } from './localFiles';
import { takePhoto } from './takePhoto';
import { videoFacts } from './videoFacts';

const CANCELLED = 'cancelled';

async function pick(type: 'image' | 'video', openCamera: boolean, most: number) {
  const files: Blob[] = openCamera ? await takePhoto() : await chooseFiles(`${type}/*`, most);
  if (!files.length) return [];
  if (files.length > most) toast(`最多还能添加${most}个`);

  feedbackModule.showLoading('处理中...'); // a long video takes its time
  const picked: PickedMedia[] = [];
  // Files beyond the limit are dropped: with most at 3 and five files chosen, the toast appears
  // and the first three are kept.
  for (const file of files.slice(0, most)) {
    const kept = await keepFile(file);
    // The video has to be kept first, because videoFacts plays it from its path.
    const { duration, frame } = type === 'video' ? await videoFacts(kept.path) : {};
    const cover = frame && (await keepFile(frame)).path;
    picked.push({ ...kept, duration, cover });
  }
  feedbackModule.hideLoading();
  return picked;
}

export const mediaPickers = {
  RNSingleImagePickerModule: {
    async showImagePicker({ openCamera }, callback) {
      const [image] = await pick('image', openCamera, 1);
      callback(image ? null : CANCELLED, image);
    },
  },
  RNMultipleImagePickerModule: {
    async showImagePicker({ openCamera, type, max_count }, callback) {
      const items = await pick(type, openCamera, max_count);
      callback(items.length ? null : CANCELLED, items);
    },
  },
} satisfies Partial<Native>;
