import { useState } from 'react';
import { LOADING } from '../../app/api';
import { useSelectSelfPayAccount } from '../../finance/accounts/SelectSelfPayAccount';
import { getOrgPaySetting } from '../../orders/StudentOrderApi';

/** The account of the school's own that the money for goods goes through, by its name. */
export function useAccount(title: string) {
  const selectAccount = useSelectSelfPayAccount();
  const [name, setName] = useState('');
  return {
    name,
    async choose() {
      const { self_accounts } = await getOrgPaySetting({}, LOADING);
      const account = await selectAccount(self_accounts, title);
      if (account) setName(account.name ?? '');
    },
  };
}

/** What is told of goods that may have moved already. */
export const MAY_BE_BOOKED = { done: '可能已入账', seen: '出入库记录' };
