import { deleteLocalLoginData } from '../app/NativeUtils/store';
import { ask } from '../common/ask';
import { logout } from '../org/OrgApi';

/** Asks first. The login is forgotten here once the server has ended it. */
export async function logOut() {
  if (!(await ask('确认退出？'))) return;
  await logout();
  deleteLocalLoginData();
}
