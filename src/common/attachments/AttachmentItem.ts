import type { UploadMedia } from '../../app/NativeUtils/Native';

/** A "code" is a document; it is shown and sent like a file. */
export type AttachmentType = 'image' | 'video' | 'audio' | 'file' | 'code';

/** One attachment as screens hold it: from the server, from a draft, or picked on this device. */
export interface AttachmentItem extends Partial<Omit<UploadMedia, 'type'>> {
  type: AttachmentType;
  /** Its key in the object store. */
  file_key?: string;
  name?: string;
  /** As it is shown. */
  size?: string;
  /** Bytes, of a video. */
  size_int?: number;
  icon_url?: string;
  /** Pixels, of a picture or video. */
  width?: number;
  height?: number;

  /** A file of the org's own library is known by its id, not by a key. */
  attachment_eid?: string;
  course_topic_eid?: string;
  /** The record that such a file belongs to. */
  refer_id?: string;
  refer_type?: string;

  /** Added on this device while this form was open. */
  is_local?: boolean;
  /** Android: the path with the time of the pick, so that a changed picture is read again. */
  androidRealPath?: string;
  /** Tells the tiles of an editor apart. */
  key?: string;
}

export const isMedia = ({ type }: AttachmentItem) => type === 'image' || type === 'video';
export const isFile = ({ type }: AttachmentItem) => type === 'file' || type === 'code';

/** Where the object store keeps an item, for requests and drafts alike. Empty while it isn't there. */
export function storageKey({ is_local, md5, file_key, url = '' }: AttachmentItem) {
  const [address] = url.split(/[?#]/);
  return (is_local && md5) || file_key || address.slice(address.lastIndexOf('/') + 1);
}
