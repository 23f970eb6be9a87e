import { delay } from 'es-toolkit/promise';
import { useEvent } from '../../app/events';
import { ask } from '../../common/ask';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { canTakeOver } from '../../org/info/newLead';
import { requestTransferGroupLead } from '../../org/OrgApi/orgs';

/** Makes whoever is picked in the staff browser the principal of the org, if the user is sure. */
export function useHandOver(org_id = 0, onDone: () => void) {
  useEvent('refresh_select_staff', async (member) => {
    await delay(300); // until the browser's window has closed
    if (!canTakeOver(member)) return;
    if (!(await ask(`确定要将权限移交给${getUserNameStr(member)}?`))) return;
    await requestTransferGroupLead({ org_id, to_user_id: member.user_id ?? 0 });
    onDone();
  });
}
