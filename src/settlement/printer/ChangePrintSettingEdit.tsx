/*
 * Edits the welcome text printed on receipts and saves it to the org. The field starts from the
 * page's parameter and lives in local state until it is submitted.
 */
import { useState } from 'react';
import { emit } from '../../app/events';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestPrintSettingEdit } from '../../org/OrgApi/print';

/** What stands at the end of the org's receipts. */
export default function ChangePrintSettingEdit({ welcome_text }: { welcome_text: string }) {
  const goBack = useGoBack();
  const [text, setText] = useState(welcome_text);
  const submit = useSubmit(async () => {
    const { print_setting = {} } = await requestPrintSettingEdit({ welcome_text: text });
    // Other screens learn of the change by this event, which carries the settings from the
    // response, or an empty object if it has none. A failed request throws before this, so nothing
    // is announced and the page stays open.
    emit('change_print_setting_edit', print_setting);
    goBack();
  });
  return (
    <Page dropsTyped right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <LongText placeholder="请输入欢迎语" value={text} onChange={setText} />
      </Scroll>
    </Page>
  );
}
