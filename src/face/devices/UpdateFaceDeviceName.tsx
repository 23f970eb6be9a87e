import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestUpdateFaceDeviceName } from '../FaceRecognitionApi/devices';

/** Renames a device. */
export default function UpdateFaceDeviceName({
  device_id,
  name: known = '',
}: {
  device_id: number;
  name?: string;
}) {
  const goBack = useGoBack();
  const [name, setName] = useState(known);
  const save = useSubmit(async () => {
    if (!name) return toast('请输入姓名');
    if (name !== known) await requestUpdateFaceDeviceName({ device_id, name });
    goBack();
  });
  return (
    <Page right={<HeaderButton title="保存" onPress={save} />}>
      <Scroll>
        <Rows>
          <FieldRow
            label="设备名"
            placeholder="请输入设备名称"
            value={name}
            onChange={setName}
            clearButtonMode="while-editing"
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
