/*
 * Shows the managers of renewals and has them chosen anew in a modal. The prop only seeds the
 * state; from then on the row shows the choice last saved, and the modal opens with it.
 */
import { useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { type ChosenStaff, SelectSaffsModal } from '../../org/staff/SelectSaffsModal';
import { updateRenewPlanManager } from '../RenewPlanApi';

/** Who may plan the org's renewals. */
export default function RenewPlanEditManager({ renew_manager }: { renew_manager: ChosenStaff[] }) {
  const openModal = useModal();
  const [managers, setManagers] = useState(renew_manager);

  async function change() {
    // Without an answer nothing is changed. An empty array is truthy, so a choice of nobody goes
    // on and is saved.
    const chosen = await openModal(SelectSaffsModal, { chosen: managers });
    if (!chosen) return;
    // Those without a user_id drop out, so no undefined gets among the ids. If the request
    // rejects, setManagers is not reached and the names stay as they were.
    await updateRenewPlanManager({
      renew_plan_manager_ids: chosen.flatMap(({ user_id }) => user_id ?? []),
    });
    setManagers(chosen);
    toast('提交成功');
  }

  return (
    <Page>
      <Scroll>
        <Rows>
          <ListRow
            title="管理员"
            value={managers.map(({ name }) => name).join('、') || LocalizedString('无')}
            lines={0}
            onPress={change}
          />
        </Rows>
        <FormNote>管理员可创建新的续费计划并进行管理，请谨慎设置</FormNote>
      </Scroll>
    </Page>
  );
}
