/*
 * Edits the name of one renewal plan. The text lives in state, and the header button sends it
 * trimmed and then leaves the page.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { updateRenewPlan } from '../RenewPlanApi';

interface Props {
  renew_plan_id?: number;
  title?: string;
}

export default function RenewPlanEditTitle({ renew_plan_id = 0, title: given = '' }: Props) {
  const goBack = useGoBack();
  // The given title is only the starting text; a later change of the prop would not reach the
  // field.
  const [typed, setTyped] = useState(given);

  const submit = useSubmit(async () => {
    const title = typed.trim();
    // Spaces alone are empty after trimming and end here, before any request.
    if (!title) return toast('请输入名称');
    // If this rejects, the page is not left and the typed text is kept.
    await updateRenewPlan({ renew_plan_id, title });
    goBack();
    toast('提交成功');
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <FieldRow
            label="计划名称"
            placeholder="输入计划名称"
            maxLength={20}
            value={typed}
            onChange={setTyped}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
