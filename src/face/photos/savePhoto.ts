/*
 * Downloads a photo, turns it into base64 and hands it to the native album module, with a loading
 * notice meanwhile and a toast on failure.
 */
import { hideLoading, showLoading, toast } from '../../app/NativeUtils/feedback';
import { SaveAlbumModule } from '../../app/NativeUtils/modules';

const read = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = reject;
    reader.readAsDataURL(content);
  });

/** Answers with what has failed, if anything has. */
async function save(uri: string) {
  const reply = await fetch(uri).catch(() => undefined);
  if (!reply?.ok) return '请求失败(1)';
  const photo = await reply.blob().catch(() => undefined);
  if (!photo) return '下载图片失败';
  try {
    // A data URL reads like "data:image/jpeg;base64,AAAA"; the module gets just the part after the
    // comma.
    const [, base64] = (await read(photo)).split(',');
    SaveAlbumModule.saveImageToAlbum(base64);
  } catch {
    return '保存图片失败';
  }
}

/** Puts a photo of the web into the phone's album. */
export async function savePhoto(uri: string) {
  showLoading('下载图片');
  // Failures come back as text instead of being thrown, so hideLoading is reached either way.
  const failure = await save(uri);
  hideLoading();
  if (failure) toast(failure);
}
