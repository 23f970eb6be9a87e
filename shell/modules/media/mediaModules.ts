/*
 * Builds two sets of functions that the app calls for media: separate native modules, and a part
 * of the public module. The picker, the recorder, the preview, the redrawing and the reading of
 * videos are imported inside the calls, so their code loads at first use. Uploads started through
 * the multiple-upload module share one queue, which tells its progress by events. A single upload
 * goes straight to the store instead and hands its result back to the caller.
 */
import { readJson } from '../../../src/app/NativeUtils/Json';
import type { Native, PublicModule, UploadFile } from '../../../src/app/NativeUtils/Native';
import type { Preview } from '../../../src/app/NativeUtils/windows';
import { copy } from '../copy';
import type { Api } from '../request';
import { dropFile, fileAt, hashAt, keepFile } from './localFiles';
import { saveImageToAlbum } from './saveFile';
import { storeFile } from './storeFile';
import { uploadQueue } from './uploadQueue';

/**
 * The pickers' first callback argument: this text when nothing was picked, null when something
 * was.
 */
const CANCELLED = 'cancelled';

/**
 * The shell's modules for pictures, videos, recordings and files. What the user sees of them is
 * fetched when it is wanted.
 */
export function mediaModules(api: Api) {
  const queue = uploadQueue(api);

  // A format makes the file be decoded and drawn again as a picture, so it suits pictures only.
  // Sound comes through here too and passes unchanged as long as it names no format.
  const asyncUploadWithFile = async ({ path, format, bucketType, duration }: UploadFile) => {
    const { redrawn } = await import('./redrawn');
    const file = format ? await redrawn(path, { format }) : await fileAt(api, path);
    if (!file) throw new Error('找不到此文件');
    const { key, url } = await storeFile(api, file, { bucket: bucketType, duration });
    return { objectKey: key, status: 'success', url };
  };

  return {
    RNSingleImagePickerModule: {
      async showImagePicker(options, callback) {
        const { pickMedia } = await import('./pickMedia');
        // An empty list leaves image undefined, which the callback then reports as cancelled.
        const [image] = await pickMedia(options);
        callback(image ? null : CANCELLED, image);
      },
    },
    RNMultipleImagePickerModule: {
      async showImagePicker(options, callback) {
        const { pickMedia } = await import('./pickMedia');
        const items = await pickMedia(options);
        callback(items.length ? null : CANCELLED, items);
      },
    },
    RNAliyunOSSModule: { asyncUploadWithFile, asyncUploadWithAudioFile: asyncUploadWithFile },
    RNMultipleUploadMediaModule: {
      startUploadWithMedias: queue.add,
      startUploadWithAudio: (item) => queue.add([item]),
      removeMedia: queue.remove,
      endUpload: queue.end,
      async getVideoFileCover({ path }, callback) {
        const { videoFacts } = await import('./videoFacts');
        const { frame } = await videoFacts(path);
        // The callback is called even when the video can't be read: videoFacts then gives no frame
        // and cover is undefined.
        callback({ cover: frame && (await keepFile(frame)).path });
      },
    },
    SaveAlbumModule: { saveImageToAlbum },
    fileModule: { deleteFile: async (path) => dropFile(path) },
    Clipboard: { setString: copy },
  } satisfies Partial<Native>;
}

export const mediaModule = (api: Api) =>
  ({
    getOssBucket: (bucketType) => bucketType,
    sha1WithFilePath: hashAt,
    checkoutFileExists: (path) => (hashAt(path) ? '1' : '0'),
    changeFileAccessDate: () => '',
    async openRecordAudioView(callback) {
      const { recordAudio } = await import('./recordAudio');
      const recording = await recordAudio();
      // The callback stays uncalled when the user leaves or the recording can't be decoded.
      if (recording) callback(recording);
    },
    async previewImageOrVideo(_vcIdentifier, json) {
      const preview = readJson<Preview>(json);
      const { previewMedia } = await import('./previewMedia');
      if (preview) previewMedia(preview, api);
    },
  }) satisfies Partial<PublicModule>;
