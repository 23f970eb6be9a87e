import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { type OrgAction, requestDissolveQuitOrg, requestQuitOrg } from '../OrgApi/info';

const NAMES: Record<OrgAction, string> = {
  transfer_lead: '校长权限移交给...',
  dissolve: '解散此机构',
  quit: '退出机构',
  dissolve_and_quit: '解散并退出机构',
};

/** Offers what may be done with an org, as far as the page does it. */
export const chooseOrgAction = (
  allowed: OrgAction[],
  actions: Partial<Record<OrgAction, () => unknown>>,
) =>
  chooseAction(
    Object.fromEntries(
      allowed.flatMap((key) => {
        const action = actions[key];
        return action ? [[NAMES[key], action]] : [];
      }),
    ),
    { destructive: NAMES[allowed.includes('dissolve') ? 'dissolve' : 'dissolve_and_quit'] },
  );

async function leave(question: string, send: () => Promise<void>) {
  if (!(await ask(question, { destructive: true }))) return;
  await send();
}
/** The ways out of the org that the user works in. */
export const leaving = {
  quit: () => leave('确认退出此机构？', requestQuitOrg),
  dissolve_and_quit: () =>
    leave('解散后将所有人将无法进入此机构，确认解散？', requestDissolveQuitOrg),
};
