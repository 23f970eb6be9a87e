import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { toast } from './feedback';

export const exportModule = {
  /** A page has no share sheet: the file goes where the browser keeps what it loads. */
  shareExportFile(file, callback) {
    if (file instanceof File) {
      const link = document.createElement('a');
      link.href = URL.createObjectURL(file);
      link.download = file.name;
      link.click();
      setTimeout(() => URL.revokeObjectURL(link.href), 60_000); // once it has been written
    } else {
      toast('导出失败');
    }
    callback();
  },
} satisfies Partial<PublicModule>;
