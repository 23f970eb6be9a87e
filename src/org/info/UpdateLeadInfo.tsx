/*
 * Takes a mobile number and asks the server to make its owner the principal of the given org, then
 * goes back. It uses the same request as picking a colleague on the org info page, but identifies
 * the person by `mobile` where that one sends `user_id`.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { qxMobileRegex } from '../../common/CommonUtils/numberInput';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestUpdateOrgLead } from '../OrgApi/info';

/** Makes whoever has a mobile the principal of a campus. */
export default function UpdateLeadInfo({ dest_org_id = 0 }: { dest_org_id?: number }) {
  const goBack = useGoBack();
  const [mobile, setMobile] = useState('');

  const confirmData = useSubmit(async () => {
    // Only an empty field is caught here; a number that is too short still goes to the server.
    if (!mobile) return toast('请输入校长手机号');
    // If this is rejected, `goBack` isn't reached and the number stays in the field. For org 4 the
    // body is `{ mobile: '13800000005', org_id: 4 }`.
    await requestUpdateOrgLead({ mobile, org_id: dest_org_id });
    goBack();
  });

  return (
    <Page right={<HeaderButton title="保存" onPress={confirmData} />}>
      <Scroll>
        <Rows>
          <FieldRow
            label="手机号"
            placeholder="输入校长手机号"
            value={mobile}
            onChange={(typed) => setMobile(qxMobileRegex(typed))}
            keyboardType="number-pad"
            clearButtonMode="while-editing"
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
