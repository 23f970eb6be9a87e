import { ApiError, unlessLeft } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { sha1WithFilePath } from '../../app/NativeUtils/files';
import { AliyunOSSModule, SingleImagePickerModule } from '../../app/NativeUtils/modules';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { choose } from '../choose';
import { type BucketType, requestOssFindAttachments } from './OssApi';

const ASK = 0;
export const ALBUM = 1;
export const CAMERA = 2;

/**
 * One picture from the `ALBUM` or the `CAMERA`; else an iPhone's user is asked which,
 * under the title. A pick that is cancelled never resolves.
 */
export async function selectUploadImage(title: string, mode = ASK) {
  const source =
    mode || (IS_ANDROID ? ALBUM : 1 + (await choose(['从相册选择', '拍照'], { title })));
  const picked = new Promise<PickedMedia>((resolve) => {
    if (source === ASK) return;
    const openCamera = source === CAMERA;
    SingleImagePickerModule.showImagePicker({ openCamera }, (error, image) => {
      if (!error && image) resolve(image);
    });
  });
  return unlessLeft(picked);
}

/** Stores a picked picture. One that the object store knows already, in its own format, isn't sent. */
export async function uploadSelectImage(
  image: PickedMedia,
  format?: string,
  bucketType: BucketType = '',
) {
  const sha1 = format ? '' : sha1WithFilePath(image.path);
  if (sha1) {
    const { host, [sha1]: key } = await requestOssFindAttachments([sha1], bucketType);
    if (key) return { key, url: `${host}/${key}` };
  }
  const file = {
    ...image,
    ...(bucketType && { bucketType }),
    ...(format && { format }),
  };
  const upload = AliyunOSSModule.asyncUploadWithFile(file).catch(() => undefined);
  const stored = await unlessLeft(upload);
  if (stored?.objectKey && stored.status === 'success') {
    return { key: stored.objectKey, url: stored.url ?? '' };
  }
  toast(FAILED);
  throw new ApiError(0, FAILED);
}

const FAILED = '上传图片失败';
