import { toast } from '../../app/NativeUtils/feedback';
import { type Closable, useModal } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { AccountIcon } from './AccountIcon';

/** An account, or anything else that has a name and perhaps an icon. */
interface Account {
  name?: string;
  account_number?: string;
  icon_url?: string;
}
interface Props extends Closable<Account> {
  title: string;
  accounts: Account[];
}

const SelectSelfPayAccount = ({ title, accounts, close }: Props) => (
  <CommonBottomSheet
    title={title}
    dataSource={accounts}
    renderItem={(account) => (
      <OptionRow
        left={<AccountIcon uri={account.icon_url} />}
        name={account.name}
        note={account.account_number}
        chosen={false}
        onPress={() => close(account)}
      />
    )}
  />
);

/** Asks for one of the org's own accounts: `const account = await selectAccount(self_accounts)`. */
export function useSelectSelfPayAccount() {
  const openModal = useModal();
  return async <Given extends Account>(accounts: Given[] = [], title = '选择自有账户') => {
    if (accounts.length) {
      return (await openModal(SelectSelfPayAccount, { title, accounts })) as Given | undefined;
    }
    toast('暂无自有方式');
  };
}
