/*
 * Adds an account of the school's own, or edits one if an account is passed in. Submitting checks
 * the fields in the order of the form and stops at the first one missing. A new account is sent
 * with its type and number; an existing one is read again first and merged, so that the save takes
 * account of changes made since the form opened. Either way the screen closes once the request is
 * through.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import type { FinanceAccount } from '../../orders/OrgPaySetting';
import {
  type AccountType,
  requestAddOrgAccount,
  requestOrgAccountDetail,
  requestOrgAccountType,
  requestUpdateOrgAccount,
} from '../../org/OrgApi/accounts';
import { useSelectSelfPayAccount } from './SelectSelfPayAccount';

/**
 * Brings the typed, the opened and the current account into one shape, so they can be compared
 * field by field. Missing values become empty strings, and the name is trimmed in all three, so a
 * stored name with stray spaces does not look like an edit.
 */
const fieldsOf = ({ name = '', owner = '', note = '' }: Partial<FinanceAccount>) => ({
  name: name.trim(),
  owner,
  note,
});

/** An account of the school's own. Its kind and its number stay as they were set. */
export default function EditFinanceAccount({ account }: { account?: FinanceAccount }) {
  const goBack = useGoBack();
  const select = useSelectSelfPayAccount();
  // The account only seeds the fields when the screen opens. A later change of the prop does not
  // overwrite what is being typed.
  const [name, setName] = useState(account?.name ?? '');
  // Stays unset for an existing account, whose row falls back to its format_account_type.
  const [type, setType] = useState<AccountType>();
  const [account_number, setNumber] = useState('');
  const [owner, setOwner] = useState(account?.owner ?? '');
  const [note, setNote] = useState(account?.note ?? '');

  // An existing account is turned away before anything is requested. Otherwise the types are
  // fetched at each tap, and leaving the picker without a choice keeps the type chosen before.
  async function chooseType() {
    if (account) return toast('类型无法修改');
    const { account_types } = await requestOrgAccountType();
    const chosen = await select(account_types, '选择账户类型');
    if (chosen) setType(chosen);
  }
  const submit = useSubmit(async () => {
    const sent = fieldsOf({ name, owner, note });
    if (!sent.name) return toast('请输入账户名称');
    if (account) {
      const { id: account_id } = account;
      // Read right before writing, as the account passed in may be out of date by now.
      const { account: now } = await requestOrgAccountDetail({ account_id }, LOADING);
      // The order of arguments matters: typed, opened, current. If the note was "A" on opening, is
      // still "A" here and is "B" on the server, the last two show that the change was made
      // elsewhere.
      const whole = keepTheirs(sent, fieldsOf(account), fieldsOf(now));
      // Carries the name, owner and note besides the id. Type and number are not sent, in line
      // with the form not letting them change.
      await requestUpdateOrgAccount({ ...whole, account_id });
    } else {
      // Needed only for a new account, which is why these checks come after the name's, which both
      // cases share.
      if (!type) return toast('请选择账户类型');
      if (!account_number) return toast('请输入账户号');
      await requestAddOrgAccount({ ...sent, account_type: type.type, account_number });
    }
    // Not reached when a request fails, so the form stays open with its contents.
    goBack();
  });

  return (
    <Page
      dropsTyped
      title={account ? '编辑自有账户' : '新增自有账户'}
      right={<HeaderButton title="保存" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <FieldRow label="账户名称" placeholder="输入账户名称" value={name} onChange={setName} />
          <PickedRow
            label="账户类型"
            placeholder="选择(设置后无法修改)"
            value={type?.name ?? account?.format_account_type}
            onPress={chooseType}
          />
          {account ? (
            <PickedRow label="账户号" value={account.account_number} />
          ) : (
            <FieldRow
              label="账户号"
              placeholder="如银行卡账号(填写后无法修改)"
              value={account_number}
              onChange={setNumber}
            />
          )}
          <FieldRow
            label="账户主体"
            placeholder="个人真实姓名或公司全称"
            value={owner}
            onChange={setOwner}
          />
        </Rows>
        <LongText placeholder="账户备注" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}
