import { get } from '../src/app/api';
import { emit, listen } from '../src/app/events';
import { getLocalCache } from '../src/app/NativeUtils/store';
import { pushPage } from '../src/app/NativeUtils/windows';
import { jumpPage, type Navigation } from '../src/app/navigation';

// What must not compile: `tsc` fails when one of these lines stops being an error.
export function wrong(navigation: Navigation) {
  // @ts-expect-error no such page
  jumpPage(navigation, 'lesson_details', { lesson_id: 1 });
  // @ts-expect-error no such parameter
  jumpPage(navigation, 'lesson_detail', { class_id: 1 });
  // @ts-expect-error of another type
  jumpPage(navigation, 'lesson_detail', { lesson_id: '1' });
  // @ts-expect-error a parameter is missing
  jumpPage(navigation, 'lesson_detail');
  // @ts-expect-error in a window of its own, too
  pushPage('lesson_detail');
  // @ts-expect-error the page takes none
  pushPage('about_us', { lesson_id: 1 });

  // @ts-expect-error no such event
  emit('quit_orgs');
  // @ts-expect-error it carries nothing
  emit('quit_org', { org_id: 1 });
  // @ts-expect-error its payload is missing
  emit('download');
  // @ts-expect-error its payload has another field
  emit('download', { status: '', key: 'a' });
  // @ts-expect-error only the shell says so
  emit('checkoutUpdate');
  // @ts-expect-error the payload has no such field
  listen('refreshMessageCount', ({ unread }) => unread);

  // @ts-expect-error the reply has no such field
  get<{ name: string }>('/org').then(({ title }) => title);
  // @ts-expect-error no such key in the shell's store
  getLocalCache('welcome');
}
