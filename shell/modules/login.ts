/*
 * Logs the user out on this device without waiting for the server or the student database.
 */
import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { launch } from '../windows/launch';
import type { Api } from './request';
import { writeText } from './store';
import { forgetStudents } from './students/studentDatabase';

const KEPT = ['auth_token', 'profile', 'org', 'staff', 'tabs'];

export const loginModule = (api: Api) =>
  ({
    /** Here and at the server. Drafts wait for their writer. */
    deleteLocalLoginData() {
      for (const key of KEPT) writeText(key, '');
      // With keepalive the request may outlast the page. A failure is swallowed, so logging out
      // works offline too.
      api(new Request('/session', { method: 'DELETE', keepalive: true })).catch(() => {});
      forgetStudents().catch(() => {});
      launch();
    },
  }) satisfies Partial<PublicModule>;
