/*
 * Answers questions about stored files without sending their content: which hashes or keys are
 * there, how long a video is, and where a library file can be seen. All of them read the map that
 * uploads fill.
 */
import type * as Api from '../../src/common/attachments/OssApi';
import { answer, type Routes, type Sending } from '../common/routes';
import { documentUrl } from '../resources/courseResources';
import { FILES } from './objectStore';

export const ossRoutes: Routes = {
  'POST /oss/find_attachments.json': answer<
    Sending<{ file_sha1_keys: string[]; bucket: string }, typeof Api.requestOssFindAttachments>
  >(({ files }, { file_sha1_keys, bucket }) => ({
    host: FILES,
    ...Object.fromEntries(
      [...files]
        .filter(([, { sha1, ...file }]) => {
          // An unfinished upload has no sha1 and is passed over. If two files share a hash, the
          // later one's key is returned, as fromEntries keeps the last.
          return sha1 && file_sha1_keys.includes(sha1) && file.bucket === bucket;
        })
        .map(([key, file]) => [file.sha1, key]),
    ),
  })),

  'POST /oss/find_attachments_exist.json': answer<
    Sending<{ file_md5_keys: string[] }, typeof Api.requestOssFindAttachmentsExist>
  >(({ files }, { file_md5_keys }) => ({
    file_md5_keys: file_md5_keys.filter((key) => files.get(key)?.sha1),
  })),

  'POST /oss/get_video_info.json': answer<
    Sending<{ file_md5_key: string }, typeof Api.requestVideoInfo>
  >(({ files }, { file_md5_key }) => {
    // An unknown key gives both values as undefined instead of failing.
    const { duration, size } = files.get(file_md5_key) ?? {};
    return { duration, size };
  }),

  // Other files of the org's library lie in the store under their id.
  'GET /org/file/preview': answer<typeof Api.getOrgFilePreview>(
    ({ files }, { attachment_eid }) => ({
      url:
        documentUrl(attachment_eid) ??
        (files.has(attachment_eid) ? `${FILES}/${attachment_eid}` : ''),
    }),
  ),
};
