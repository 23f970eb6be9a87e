/*
 * A form with one field for a contact's alias. It starts from the present alias or, failing that,
 * the contact's name, sends what was typed and goes back once the request has succeeded.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { editWechatWorkContactAlias } from '../WechatWorkApi';

interface Props {
  alias?: string;
  /** In WeChat: what an alias begins with. */
  name?: string;
  external_userid?: string;
}

/** What the org calls a friend in WeChat Work. */
export default function WechatWorkEditAlias({ alias, name, external_userid = '' }: Props) {
  const goBack = useGoBack();
  // An empty alias falls through to the name as well, because || skips empty strings.
  const before = alias || name || '';
  // The starting value is read on the first render only; later changes of the props don't
  // overwrite what was typed.
  const [typed, setTyped] = useState(before);
  const submit = useSubmit(async () => {
    await editWechatWorkContactAlias({ external_userid, alias: typed });
    goBack();
  });
  // Submitting needs text that differs from the start. From 云淡风轻, both the unchanged name and an
  // emptied field keep the button disabled, while 思远外婆 enables it. The comparison is exact, so an
  // added space counts as a change.
  return (
    <Page
      title={before ? '编辑备注' : '设置备注'}
      right={<HeaderButton title="提交" disabled={!typed || typed === before} onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <FieldRow
            label="备注名"
            placeholder="添加备注"
            value={typed}
            onChange={setTyped}
            autoFocus
            spellCheck={false}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
