/*
 * Edits two receipt settings of the org: whether the note is printed, and the welcome text. The
 * page starts from the setting it is handed and keeps its own copy, which is replaced by the
 * server's reply to the switch or by the payload of a `change_print_setting_edit` event.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useEvent } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { type ReceiptPrintSetting, requestPrintSettingEdit } from '../../org/OrgApi/print';

interface Props {
  print_setting?: ReceiptPrintSetting;
}

/** What the org prints on its receipts besides. Each change is saved at once. */
export default function PrinterSetting({ print_setting = {} }: Props) {
  const navigation = useNavigation();
  const [setting, setSetting] = useState(print_setting);
  const { show_note = false, welcome_text = '' } = setting;
  useEvent('change_print_setting_edit', setSetting);

  const change = useSubmit(async (isOn: boolean) => {
    // Only the changed field is sent, and the switch follows the reply. If the request throws,
    // `setSetting` is not reached and the switch keeps its old position.
    const reply = await requestPrintSettingEdit({ show_note: isOn });
    setSetting(reply.print_setting ?? {});
  });
  return (
    <Page>
      <Scroll>
        <Rows>
          <SwitchRow label="显示备注" isOn={show_note} onChange={change} />
          <PickedRow
            label="欢迎语"
            placeholder="空"
            value={welcome_text}
            onPress={() => jumpPage(navigation, 'change_print_setting_edit', { welcome_text })}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
