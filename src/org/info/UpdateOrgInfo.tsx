/*
 * Edits a single property of an org: `type` picks the label, the keyboard and the kind of field,
 * and also the name under which the text is sent. The typed text lives here until it is saved.
 * Saving refuses an empty text, sends a request only if something changed and then goes back.
 */
import { useState } from 'react';
import type { TextInputProps } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { type OrgProperty, requestUpdateOrgProperty } from '../OrgApi/info';

interface Props {
  type: OrgProperty;
  /**
   * The text to start from, and what the typed text is compared with on saving.
   */
  value?: string;
  /** The current org if left out. */
  dest_org_id?: number;
  title?: string;
}

/**
 * Typed by `OrgProperty`, so a new property doesn't compile until it has an entry here.
 */
const fields: Record<OrgProperty, { label: string } & TextInputProps> = {
  name: { label: '机构名称', placeholder: '请输入机构名称' },
  tel: { label: '联系电话', placeholder: '请输入联系电话', keyboardType: 'number-pad' },
  address: { label: '详细地址', placeholder: '请输入地址' },
};

/** Changes one thing that an org says of itself. */
export default function UpdateOrgInfo({
  type,
  value = '',
  dest_org_id = 0,
  title = '修改信息',
}: Props) {
  const goBack = useGoBack();
  // The label is split off because the two fields take it differently: `LongText` as an
  // accessibility label, `FieldRow` as a visible one. The rest goes to either of them unchanged.
  const { label, ...input } = fields[type];
  const [typed, setTyped] = useState(value);

  const confirmData = useSubmit(async () => {
    // An empty text is refused even if the property was empty before, so nothing can be cleared on
    // this page.
    if (!typed) return toast('请输入修改内容');
    // The computed key turns type `tel` into `{ tel: '02164380399', id: 0 }`. An unchanged text
    // skips the request but still goes back, as after a save.
    if (typed !== value) await requestUpdateOrgProperty({ [type]: typed, id: dest_org_id });
    goBack();
  });

  // An address may need several lines and gets the long field. In the single-line one only `tel`
  // is filtered while typing: `0216438-0399` becomes `02164380399`.
  return (
    <Page title={title} right={<HeaderButton title="保存" onPress={confirmData} />}>
      <Scroll>
        {type === 'address' ? (
          <LongText
            {...input}
            accessibilityLabel={label}
            value={typed}
            onChange={setTyped}
            returnKeyType="done"
            submitBehavior="blurAndSubmit"
          />
        ) : (
          <Rows>
            <FieldRow
              {...input}
              label={label}
              value={typed}
              onChange={(text) => setTyped(type === 'tel' ? qxNumberRegex(text, 0, true) : text)}
              clearButtonMode="while-editing"
            />
          </Rows>
        )}
      </Scroll>
    </Page>
  );
}
