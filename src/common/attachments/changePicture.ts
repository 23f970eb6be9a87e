import { delay } from 'es-toolkit/promise';
import { hideLoading, showLoading } from '../../app/NativeUtils/feedback';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { selectUploadImage, uploadSelectImage } from './ImageUploadUtils';
import type { BucketType } from './OssApi';

type Stored = Awaited<ReturnType<typeof uploadSelectImage>>;
/** As what it is stored, and in which bucket. */
type How = [format?: string, bucket?: BucketType];

/** Lets the user pick a picture, then stores and saves it while they wait. */
export const changePicture = async (
  title: string,
  save: (stored: Stored) => Promise<void>,
  ...how: How
) => storePicture(await selectUploadImage(title), save, ...how);

/** The second half of it, for a picture that has been picked. */
export async function storePicture(
  image: PickedMedia,
  save: (stored: Stored) => Promise<void>,
  ...how: How
) {
  if (IS_ANDROID) await delay(500); // the picker would take the overlay along
  showLoading('上传图片中...');
  try {
    await save(await uploadSelectImage(image, ...how));
  } finally {
    hideLoading();
  }
}
