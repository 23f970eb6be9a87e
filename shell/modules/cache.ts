/*
 * Tells the size of the stored students as text and clears them; a size that can't be read counts
 * as 0.
 */
import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { forgetStudents, sizeOfStudents } from './students/studentDatabase';

/**
 * Kilobytes round up, megabytes to one decimal: 1500 gives "2KB", 2340000 gives "2.3MB".
 */
const sizeText = (bytes: number) =>
  bytes < 1e6 ? `${Math.ceil(bytes / 1e3)}KB` : `${(bytes / 1e6).toFixed(1)}MB`;

/** What the server can give again: neither logins nor drafts. */
export const cacheModule = {
  getLocalCacheSize: (callback) =>
    void sizeOfStudents()
      .catch(() => 0)
      .then((bytes) => callback(sizeText(bytes))),
  clearLocalCache: (callback) =>
    void forgetStudents().then(
      () => callback(true),
      () => callback(false),
    ),
} satisfies Partial<PublicModule>;
