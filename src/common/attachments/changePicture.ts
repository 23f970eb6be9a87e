import { delay } from 'es-toolkit/promise';
import { hideLoading, showLoading } from '../../app/NativeUtils/feedback';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { selectUploadImage, uploadSelectImage } from './ImageUploadUtils';

type Stored = Awaited<ReturnType<typeof uploadSelectImage>>;

/** Lets the user pick a picture, then stores and saves it while they wait. */
export async function changePicture(title: string, save: (stored: Stored) => Promise<void>) {
  const image = await selectUploadImage(title);
  if (IS_ANDROID) await delay(500); // the picker would take the overlay along
  showLoading('上传图片中...');
  try {
    await save(await uploadSelectImage(image));
  } finally {
    hideLoading();
  }
}
