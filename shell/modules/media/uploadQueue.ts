/*
 * Keeps a list of waiting files and uploads them in order, one at a time. Adding starts the work
 * unless it is under way already; removing and ending act on both the waiting files and the
 * running one. Each upload tells the app its whole state by event, from the first step to success
 * or failure.
 */
import type { UploadMedia } from '../../../src/app/NativeUtils/Native';
import type { Api } from '../request';
import { tell } from '../tell';
import { fileAt } from './localFiles';
import { StoreError, storeFile } from './storeFile';

/** Uploads one file after the other. The app hears of every step. */
export function uploadQueue(api: Api) {
  const waiting: UploadMedia[] = [];
  let running: { fileId?: string; abort: AbortController } | undefined;

  async function work() {
    // The running loop picks up whatever was added meanwhile; a second one would upload two files
    // at once.
    if (running) return;
    for (let item = waiting.shift(); item; item = waiting.shift()) {
      const abort = new AbortController();
      running = { fileId: item.fileId, abort };
      // upload reports an error rather than passing it on, so the next file still gets its turn.
      await upload(api, item, abort.signal);
    }
    running = undefined;
  }

  return {
    add(items: UploadMedia[]) {
      waiting.push(...items.filter(({ status }) => status !== 'failed'));
      work();
    },
    remove(fileId: string) {
      const place = waiting.findIndex((item) => item.fileId === fileId);
      if (place >= 0) waiting.splice(place, 1);
      if (running?.fileId === fileId) running.abort.abort();
    },
    end() {
      waiting.length = 0;
      // The loop goes on once the aborted upload has settled, and takes what was added since then.
      running?.abort.abort();
    },
  };
}

async function upload(api: Api, item: UploadMedia, signal: AbortSignal) {
  let state = item;
  // Changes add up, so every event carries the full item. After an abort nothing more is told, not
  // even the failure that the abort itself causes.
  const report = (change: Partial<UploadMedia>) => {
    state = { ...state, ...change };
    if (!signal.aborted) tell('refreshUploadMediaProgress', state);
  };
  const { type, path, cover, duration } = item;
  try {
    const file = await fileAt(api, path);
    if (!file) throw new StoreError('找不到此文件，请重新选择');
    // A browser compresses no videos: they go on as they are.
    if (type === 'video') report({ status: 'compressing', compress_progress: 1 });
    const frame = await fileAt(api, cover ?? '');
    // The cover goes first, because the file's own upload names its key.
    const picture = frame && (await storeFile(api, frame, { signal }));
    report({ status: 'loading' });
    const { key, url } = await storeFile(api, file, {
      cover: picture?.key,
      duration,
      signal,
      onProgress: (progress_value) => report({ progress_value }),
    });
    report({ status: 'success', md5: key, url });
  } catch (error) {
    // Without a message a tap on the item tries again at once.
    const error_message = error instanceof StoreError ? error.message : undefined;
    report({ status: 'failed', error_message });
  }
}
