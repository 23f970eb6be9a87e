import { hideLoading, showLoading, toast } from './feedback';
import { Clipboard, fileModule, nativePublicModule as shell } from './modules';
import type { PickedMedia } from './Native';
import { IS_ANDROID, IS_IOS } from './system';

export const getOssBucket = (bucketType: string) => shell.getOssBucket(bucketType);

export const openRecordAudioView = () =>
  new Promise<PickedMedia>((resolve) => shell.openRecordAudioView(resolve));

/** Opens the share sheet for a file that an export endpoint answered with. */
export function shareExportFile(file: unknown) {
  showLoading();
  shell.shareExportFile(file, hideLoading);
}

/** The SHA-1 of a local file, or the empty text when it can't be read. */
export function sha1WithFilePath(path: string) {
  try {
    return shell.sha1WithFilePath(IS_ANDROID ? path.replace(/^file:\/\/\//, '') : path) || '';
  } catch {
    return '';
  }
}

/** "0" when a cached file is missing. Android does not say. */
export const checkoutFileExists = (path: string) =>
  IS_IOS ? shell.checkoutFileExists(path) : undefined;
export const changeFileAccessDate = (path: string) =>
  IS_IOS ? shell.changeFileAccessDate(path) : undefined;

/** Deletes a local file, whether or not it is still there. */
export const deleteFile = (path: string) => void fileModule.deleteFile(path).catch(() => {});

/** Copies a text, and says so once it is there. */
export async function copyText(text: string, said = '') {
  try {
    await Clipboard.setString(text);
    if (said) toast(said);
  } catch {
    toast('复制失败');
  }
}
