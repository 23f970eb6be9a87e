import { hideLoading, showLoading, toast } from '../../app/NativeUtils/feedback';
import { SaveAlbumModule } from '../../app/NativeUtils/modules';

const read = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = reject;
    reader.readAsDataURL(content);
  });

async function download(uri: string) {
  const reply = await fetch(uri).catch(() => undefined);
  if (!reply?.ok) return toast('请求失败(1)');
  try {
    const [, base64] = (await read(await reply.blob())).split(',');
    return base64;
  } catch {
    toast('下载图片失败');
  }
}

/** Puts a photo of the web into the phone's album. */
export async function savePhoto(uri: string) {
  showLoading('下载图片');
  const base64 = await download(uri);
  hideLoading();
  if (base64) SaveAlbumModule.saveImageToAlbum(base64);
}
