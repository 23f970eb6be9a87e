/*
 * Shows an org's logo, texts and, for a campus, its principal, with edits where the server permits
 * them. `obj_org_id` splits the page in two: a campus under the current org if set, the current
 * org itself if 0. That choice decides which request loads the data, what a change of principal
 * means and which actions the menu has. The logo and the principal are changed from here and
 * followed by a reload; the texts and a principal's mobile are entered on pages of their own.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { IconButton } from '../../app/IconButton';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import { changePicture } from '../../common/attachments/changePicture';
import { chooseAction } from '../../common/choose';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type CampusInfos,
  getOrgGroupInfos,
  getOrgInfos,
  type OrgInfo as Info,
  requestDissolveOrg,
  requestUpdateOrgLead,
  requestUpdateOrgProperty,
} from '../OrgApi/info';
import { OrgLogo } from '../OrgLogo';
import type { StaffMember } from '../StaffMember';
import { LeadRow } from './LeadRow';
import { handOver, usePickLead } from './newLead';
import { chooseOrgAction, leaving } from './orgActions';

interface Props {
  /** A campus under the org that the user works in; that org itself if left out. */
  obj_org_id?: number;
  /**
   * Used only as the target of a logo change when `obj_org_id` is 0; loading ignores it.
   */
  org_id?: number;
}

/**
 * `as const` keeps each `type` a literal, so `org[type]` and the param of the edit page are
 * checked by the compiler. The order here is the order of the rows.
 */
const TEXTS = [
  { type: 'name', name: '机构名称', title: '修改机构名称' },
  { type: 'tel', name: '联系电话', title: '修改联系电话' },
  { type: 'address', name: '详细地址', title: '修改地址' },
] as const;

/** What an org says of itself, who leads it, and what can be done with it as a whole. */
export default function OrgInfo({ obj_org_id = 0, org_id }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const pickLead = usePickLead();
  const loaded = useLoad<CampusInfos>((loading) =>
    obj_org_id ? getOrgGroupInfos({ obj_org_id }, loading) : getOrgInfos(loading),
  );
  // The defaults cover both the time before the reply and a reply that lacks a part. Without
  // `view_configs` nothing can be edited and there is no menu.
  const { org = {}, org_lead = {}, view_configs = {} } = loaded.data ?? {};
  const { org_info_manage, top_menu = [] } = view_configs;
  // Returns undefined when editing isn't allowed, which leaves a row without a handler; `LeadRow`
  // then drops its change label too.
  const ifAllowed = (change: () => void) => (org_info_manage ? change : undefined);

  const changeLogo = () =>
    changePicture('选取机构LOGO', async ({ key: logo }) => {
      // Campus 4 sends `id: 4`. With neither id given, `id` is undefined, and the request names no
      // org.
      await requestUpdateOrgProperty({ logo, id: obj_org_id || org_id });
      loaded.reload();
    });
  const edit = ({ type, title }: (typeof TEXTS)[number]) =>
    jumpPage(navigation, 'update_org_info', {
      type,
      title,
      value: org[type],
      dest_org_id: obj_org_id,
    });

  // Names the principal directly, with no question and without leaving the org. It serves a campus
  // only, both from the row and from the menu.
  async function changeLead({ user_id }: StaffMember) {
    await requestUpdateOrgLead({ org_id: org.id ?? 0, user_id });
    loaded.reload();
  }
  const chooseLead = () =>
    chooseAction({
      // The staff offered are those of the org that the user works in, not of the campus, so a
      // principal can come from the parent's staff.
      选择员工: () => pickLead(changeLead),
      输入校长手机号: () => jumpPage(navigation, 'lead_info', { dest_org_id: obj_org_id }),
    });

  async function dissolve({ id = 0 }: Info) {
    if (!(await ask('解散后所有人将无法进入此机构，确认解散？', { destructive: true }))) return;
    await requestDissolveOrg({ quit_org_id: id });
    // A dissolved campus has nothing left to show, so its page gives way to the one before it.
    if (obj_org_id) goBack();
  }
  // Needs the loaded org's id, since the actions below are aimed at it. Spreading `false` adds
  // nothing, so for a campus `quit` and `dissolve_and_quit` have no handler and are dropped even
  // if the server lists them.
  const openMoreAction = () =>
    org.id &&
    chooseOrgAction(top_menu, {
      // For a campus the role just passes to the picked member. For the user's own org `handOver`
      // asks first, refuses members who aren't activated and then takes the user out of the org.
      transfer_lead: () => pickLead(obj_org_id ? changeLead : (member) => handOver(member, org.id)),
      dissolve: () => dissolve(org),
      ...(!obj_org_id && leaving), // they are about the org that the user works in
    });

  return (
    <Page
      right={
        top_menu.length > 0 && <IconButton icon={Ellipsis} label="更多" onPress={openMoreAction} />
      }
    >
      <Loaded {...loaded}>
        {() => (
          <Scroll>
            <Rows>
              <ListRow
                title="机构LOGO"
                right={<OrgLogo uri={org.logo_uri} />}
                onPress={ifAllowed(changeLogo)}
              />
              {TEXTS.map((one) => (
                <ListRow
                  key={one.type}
                  title={one.name}
                  value={org[one.type]}
                  lines={0}
                  onPress={ifAllowed(() => edit(one))}
                />
              ))}
            </Rows>
            {!!obj_org_id && (
              <Rows>
                <LeadRow lead={org_lead} onPress={ifAllowed(chooseLead)} />
              </Rows>
            )}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
