import { get, LOADING, lookUp, quietly } from '../../app/api';
import { getOssBucket } from '../../app/NativeUtils/files';

/** The usual bucket, or the one for faces. */
export type BucketType = '' | 'face';

/** Under the SHA-1 of each file that the store holds already stands its key. */
export type FoundAttachments = { host: string } & Record<string, string>;

export const requestOssFindAttachments = (file_sha1_keys: string[], bucketType: BucketType = '') =>
  lookUp<FoundAttachments>('/oss/find_attachments.json', {
    file_sha1_keys,
    bucket: getOssBucket(bucketType),
  });

/** Which of the keys still lead to a file. */
export const requestOssFindAttachmentsExist = (
  file_md5_keys: string[],
  bucketType: BucketType = '',
) =>
  lookUp<{ file_md5_keys?: string[] }>(
    '/oss/find_attachments_exist.json',
    { file_md5_keys, bucket: getOssBucket(bucketType) },
    LOADING,
  );

/** Length in seconds and size in bytes of a stored video. A preview does without it if need be. */
export const requestVideoInfo = (file_md5_key: string) =>
  quietly<{ duration?: number; size?: number }>(
    'lookUp',
    '/oss/get_video_info.json',
    { file_md5_key },
    LOADING,
  );

/** The address of a web page that shows a file of the org's library. */
export const getOrgFilePreview = (params: {
  attachment_eid: string;
  refer_type?: string;
  refer_id?: string;
}) => get<{ url: string }>('/org/file/preview', params, LOADING);
