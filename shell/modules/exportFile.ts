import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { toast } from './feedback';
import { saveFile } from './media/saveFile';

export const exportModule = {
  /** A page has no share sheet: the file goes where the browser keeps what it loads. */
  shareExportFile(file, callback) {
    if (file instanceof File) saveFile(file, file.name);
    else toast('导出失败');
    callback();
  },
} satisfies Partial<PublicModule>;
