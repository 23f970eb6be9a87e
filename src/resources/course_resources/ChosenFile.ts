import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { CourseFile } from './CourseResourceApi';

/** A file of the course resources that was chosen for a form. */
export interface ChosenFile extends AttachmentItem {
  type_desc: string;
}

declare module '../../app/events' {
  interface AppEvents {
    select_course_resources_confirm: ChosenFile[];
  }
}

const UNITS = ['B', 'KB', 'MB', 'GB'];

/** "1.50 KB" */
export function formatSizeUnits(bytes?: number) {
  if (bytes === undefined) return '';
  const unit = UNITS.findIndex((_, place) => bytes < 1024 ** (place + 1));
  const place = unit < 0 ? UNITS.length - 1 : unit;
  return `${(bytes / 1024 ** place).toFixed(2)} ${UNITS[place]}`;
}

export const isChoosable = ({ is_directory, type }: CourseFile) =>
  !is_directory && (type === 'file' || type === 'image');

/** A file has no address of its own: whoever shows it asks for one, in the name of its topic. */
export function chosenFile(file: CourseFile, course_topic_eid: string): ChosenFile {
  const isImage = file.type === 'image';
  return {
    icon_url: file.icon_url ?? '',
    name: file.title ?? '',
    size: formatSizeUnits(file.size),
    attachment_eid: file.attachment_eid ?? '',
    type: isImage ? 'image' : 'file',
    type_desc: file.type_desc ?? '',
    url: (isImage && file.url) || '',
    file_key: (isImage && file.file_key) || '',
    course_topic_eid,
  };
}

/** "PDF 1.50 KB" */
export const fileNote = (type_desc = '', size = '') =>
  type_desc && type_desc !== '目录' ? `${type_desc} ${size}`.trimEnd() : '';
