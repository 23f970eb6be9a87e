import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { getLocalStaff, saveLocalStaff } from '../../app/NativeUtils/store';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestChangeProfileProperty } from '../AccountApi';

export default function UpdateUserName() {
  const goBack = useGoBack();
  const [oldName] = useState(() => getLocalStaff().name ?? '');
  const [name, setName] = useState(oldName);

  const save = useSubmit(async () => {
    if (!name) return toast('请输入姓名');
    if (name !== oldName) {
      await requestChangeProfileProperty({ name }, LOADING);
      saveLocalStaff({ ...getLocalStaff(), name });
    }
    goBack();
  });

  return (
    <Page right={<HeaderButton title="保存" onPress={save} />}>
      <Scroll>
        <Rows>
          <FieldRow
            label="姓名"
            placeholder="请输入姓名"
            value={name}
            onChange={setName}
            clearButtonMode="while-editing"
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
