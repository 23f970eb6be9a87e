import { deleteLocalLoginData } from '../app/NativeUtils/store';
import { ask } from '../common/ask';
import { logout } from './AccountApi';

/** The login is forgotten here once the server has ended it; a debug start doesn't ask the server. */
export async function askToLogOut({ is_debug }: { is_debug?: boolean } = {}) {
  if (!(await ask('确认退出？'))) return;
  if (is_debug) deleteLocalLoginData();
  else await logout();
}
