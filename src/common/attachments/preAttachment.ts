import { unlessLeft } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { type Preview, previewImageOrVideo } from '../../app/NativeUtils/windows';
import { jumpPage, type Navigation } from '../../app/navigation';
import type { AttachmentItem, AttachmentType } from './AttachmentItem';
import { getOrgFilePreview, requestVideoInfo } from './OssApi';

/** A picture is previewed among all pictures around it. */
export type Previewed = AttachmentItem | AttachmentItem[];

/** Opens one attachment full screen. Only a file of the org's library needs the navigator. */
export function preAttachment(
  vcIdentifier: string,
  type: AttachmentType,
  previewed: Previewed,
  index = 0,
  navigation?: Navigation,
) {
  const file = previewed as AttachmentItem;
  if (type !== 'file' || file.url) {
    return preAttachmentWithEdit(vcIdentifier, type, previewed, index);
  }
  const { refer_type, refer_id } = file;
  return previewOrgFile(file, refer_type && refer_id ? { refer_type, refer_id } : {}, navigation);
}

/** The same for pictures that may be changed in the preview, with the record that owns them. */
export async function preAttachmentWithEdit(
  vcIdentifier: string,
  type: AttachmentType,
  previewed: Previewed,
  index = 0,
  ref_id?: number,
  ref_type?: string,
) {
  const preview = previewOf(type, previewed, index);
  if (type === 'video') {
    preview.attachment = await unlessLeft(withCacheSize(previewed as AttachmentItem));
  }
  previewImageOrVideo(vcIdentifier, {
    ...preview,
    ...(ref_id && { ref_id }),
    ...(ref_type && { ref_type }),
  });
}

export const previewOf = (type: AttachmentType, previewed: Previewed, index: number): Preview =>
  type === 'image'
    ? { attachment_type: type, attachments: previewed as AttachmentItem[], click_position: index }
    : { attachment_type: type, attachment: previewed };

/** With the megabytes that five seconds of the video take, for the player to fetch ahead. */
async function withCacheSize(video: AttachmentItem) {
  const { duration, size_int, file_key } = video;
  const known = duration && size_int ? { duration, size: size_int } : undefined;
  const info =
    known ?? (file_key ? await requestVideoInfo(file_key).catch(() => undefined) : undefined);
  if (!info?.duration || !info.size) return video;
  return { ...video, cacheSize: (info.size / info.duration / 1_000_000) * 5 };
}

/** A file of the org's library is shown by a web page that the server names. */
export async function previewOrgFile(
  { attachment_eid, name = '' }: AttachmentItem,
  refer: { refer_type?: string; refer_id?: string },
  navigation?: Navigation,
) {
  if (!attachment_eid) return toast('文件错误,无法预览');
  if (!navigation) return toast('文件错误,无法预览(1)');
  const reply = await getOrgFilePreview({ attachment_eid, ...refer }).catch(() => undefined);
  if (!reply) return;
  if (!reply.url) return toast('文件错误,无法预览(2)');
  const { url } = reply;
  jumpPage(navigation, 'common_preview_file_view', { nativeName: 'webview', title: name, url });
}
