/*
 * Collects a name, a mobile and roles, and adds that person to the staff of an org. With
 * `share_staff` the single set of roles gives way to a list of campuses with roles for each, and
 * another pair of requests is used. Submitting checks the fields, then `create` has the server
 * look at the data, puts any doubt to the user and sends the request through `sendOnce`. Once it
 * is sent, open staff lists are told to refresh and the page closes.
 */
import { useState } from 'react';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { qxMobileRegex } from '../../common/CommonUtils/numberInput';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import {
  requestBatchCreateStaff,
  requestCreateStaff,
  requestPreBatchCreateStaff,
  requestPreCreateStaff,
} from '../OrgApi/staff';
import { OrgLogo } from '../OrgLogo';
import type { StaffRole } from '../StaffRole';
import { type JoinedOrg, SelectOrgsModal } from './SelectOrgsModal';
import { SelectRolesModal } from './SelectRolesModal';

interface Props {
  dest_org_id?: number;
  /** Its campuses have their staff in common: whoever joins does so in some of them. */
  share_staff?: boolean;
}

const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id);
/**
 * No roles give an empty text, which lets a campus row fall back to 请设置角色.
 */
const namesOf = (roles: StaffRole[] = []) => roles.map(({ name }) => name).join('、');

/** Adds somebody to the staff. */
export default function CreateStaff({ dest_org_id = 0, share_staff }: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const sendOnce = useSendOnce();
  const [name, setName] = useState('');
  const [mobile, setMobile] = useState('');
  // Sent only without `share_staff`; with it, `orgs` is sent and this stays empty.
  const [roles, setRoles] = useState<StaffRole[]>([]);
  const [orgs, setOrgs] = useState<JoinedOrg[]>([]);

  async function pickOrgs() {
    const chosen = await openModal(SelectOrgsModal, { org_id: dest_org_id, chosen: orgs });
    // A sheet closed without an answer leaves the earlier choice, along with the roles picked in
    // it.
    if (chosen) setOrgs(chosen);
  }
  const pickRoles = (org_id: number, chosen?: StaffRole[]) =>
    openModal(SelectRolesModal, { org_id, chosen });
  async function pickRolesIn({ id, select_roles }: JoinedOrg) {
    const chosen = await pickRoles(id, select_roles);
    if (!chosen) return;
    // Works on the list as it is when the sheet closes and replaces the roles of one campus by its
    // id. The other campuses keep theirs.
    setOrgs((old) => old.map((one) => (one.id === id ? { ...one, select_roles: chosen } : one)));
  }

  // Generic in the body, so that both forms share these steps. `check` and `add` have to take the
  // same shape of `staff`.
  async function create<Staff>(
    staff: Staff,
    check: (staff: Staff) => Promise<{ toast?: string }>,
    add: (staff: Staff) => Promise<void>,
  ) {
    // The callback decides what is sent. It gives `staff` when the check raised no doubt or the
    // user agreed, and undefined after a no, in which case `add` isn't called.
    const isSent = await sendOnce(staff, add, async () => {
      const { toast: doubt } = await check(staff);
      return doubt && !(await ask(doubt)) ? undefined : staff;
    });
    // Without this stop, a refusal would close the form and lose what was typed.
    if (!isSent) return;
    emit('refresh_staff_browser');
    goBack();
  }

  const commitAction = useSubmit(async () => {
    // Each failed check returns at once, so a press shows one toast: with everything empty, only
    // the name is asked for.
    if (!name) return toast('请输入员工姓名');
    if (!mobile) return toast('请输入员工手机号');
    const staff = { name, mobile, org_id: dest_org_id };
    if (!share_staff) {
      if (!roles.length) return toast('请设置角色');
      const role_ids = idsOf(roles);
      return create({ ...staff, role_ids }, requestPreCreateStaff, requestCreateStaff);
    }

    // In an empty list `find` gives undefined, so having no campus at all passes here and is
    // caught by the next check.
    const idle = orgs.find(({ select_roles }) => !select_roles?.length);
    if (idle) return toast(`请为「${idle.name}」设置角色`);
    if (!orgs.length) return toast('请至少加入一个校区');
    // Reduces each campus to its ids: campus 3 with role 5 becomes `{ role_ids: [5], org_id: 3 }`.
    const joined = orgs.map(({ id, select_roles = [] }) => ({
      role_ids: idsOf(select_roles),
      org_id: id,
    }));
    await create({ ...staff, roles: joined }, requestPreBatchCreateStaff, requestBatchCreateStaff);
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={commitAction} />}>
      <Scroll>
        <Rows>
          <FieldRow label="姓名" placeholder="必填" value={name} onChange={setName} />
          <FieldRow
            label="手机号"
            placeholder="必填"
            value={mobile}
            onChange={(typed) => setMobile(qxMobileRegex(typed))}
            keyboardType="number-pad"
          />
          {!share_staff && (
            <PickedRow
              label="角色"
              placeholder="选择角色"
              value={namesOf(roles)}
              onPress={async () => setRoles((await pickRoles(dest_org_id, roles)) ?? roles)}
            />
          )}
        </Rows>
        {share_staff && (
          <Rows>
            <PickedRow label="校区" placeholder="选择加入校区" onPress={pickOrgs} />
            {orgs.map((org) => (
              <ListRow
                key={org.id}
                left={!!org.logo_uri && <OrgLogo uri={org.logo_uri} />}
                name={org.name}
                note={namesOf(org.select_roles) || '请设置角色'}
                onPress={() => pickRolesIn(org)}
              />
            ))}
          </Rows>
        )}
      </Scroll>
    </Page>
  );
}
