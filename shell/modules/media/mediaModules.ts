import { readJson } from '../../../src/app/NativeUtils/Json';
import type { Native, PublicModule, UploadFile } from '../../../src/app/NativeUtils/Native';
import type { Preview } from '../../../src/app/NativeUtils/windows';
import type { Api } from '../request';
import { dropFile, fileAt, hashAt, keepFile } from './localFiles';
import { mediaPickers } from './mediaPickers';
import { previewMedia } from './previewMedia';
import { recordAudio } from './recordAudio';
import { redrawn } from './redrawn';
import { saveImageToAlbum } from './saveFile';
import { storeFile } from './storeFile';
import { uploadQueue } from './uploadQueue';
import { videoFacts } from './videoFacts';

/** The shell's modules for pictures, videos, recordings and files. */
export function mediaModules(api: Api) {
  const queue = uploadQueue(api);

  const asyncUploadWithFile = async ({ path, format, bucketType, duration }: UploadFile) => {
    const file = format ? await redrawn(path, { format }) : await fileAt(api, path);
    if (!file) throw new Error('找不到此文件');
    const { key, url } = await storeFile(api, file, { bucket: bucketType, duration });
    return { objectKey: key, status: 'success', url };
  };

  return {
    ...mediaPickers,
    RNAliyunOSSModule: { asyncUploadWithFile, asyncUploadWithAudioFile: asyncUploadWithFile },
    RNMultipleUploadMediaModule: {
      startUploadWithMedias: queue.add,
      startUploadWithAudio: (item) => queue.add([item]),
      removeMedia: queue.remove,
      endUpload: queue.end,
      async getVideoFileCover({ path }, callback) {
        const { frame } = await videoFacts(path);
        callback({ cover: frame && (await keepFile(frame)).path });
      },
    },
    SaveAlbumModule: { saveImageToAlbum },
    fileModule: { deleteFile: async (path) => dropFile(path) },
    Clipboard: { setString: (text) => void navigator.clipboard.writeText(text) },
  } satisfies Partial<Native>;
}

export const mediaModule = {
  getOssBucket: (bucketType) => bucketType,
  sha1WithFilePath: hashAt,
  checkoutFileExists: (path) => (hashAt(path) ? '1' : '0'),
  changeFileAccessDate: () => '',
  async openRecordAudioView(callback) {
    const recording = await recordAudio();
    if (recording) callback(recording);
  },
  previewImageOrVideo(_vcIdentifier, json) {
    const preview = readJson<Preview>(json);
    if (preview) previewMedia(preview);
  },
} satisfies Partial<PublicModule>;
