/*
 * Keeps the accounts that an org's money goes through. Viewing one in detail, adding, changing,
 * blocking and deleting are for whoever leads the org, while the list has a short form for other
 * staff too. The cashier's account is never stored: it is made up from the org's ways to pay
 * whenever it is needed, and so has to be handled apart from the rest.
 */
import { pull } from 'es-toolkit';
import type { FinanceAccount } from '../../src/orders/OrgPaySetting';
import type * as Api from '../../src/org/OrgApi/accounts';
import type { Account } from '../books/Books';
import { CASHIER } from '../books/ways';
import { leads } from '../common/family';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, askedBy, checkRight, Refusal, type Routes } from '../common/routes';
import { type IconName, iconUri } from '../icons/iconUri';
import type { Org, School } from '../School';

const kind = (type: string, name: string, icon: IconName, tint: string) => ({
  type,
  name,
  icon_url: iconUri(icon, tint),
});
/**
 * New accounts must have one of these types. The first entry also lends its icon to the cashier's
 * account, so moving it changes that picture.
 */
const KINDS = [
  kind('bank', '银行账户', 'landmark', '#CFE1FF'),
  kind('wechat', '微信', 'message-square-text', '#C9F0DC'),
  kind('alipay', '支付宝', 'smartphone', '#CFE1FF'),
  kind('cash', '现金', 'wallet-cards', '#FFE2BD'),
  kind('other', '其他', 'box', '#FFD9D6'),
];

/**
 * A type that isn't among the kinds leaves name and icon undefined instead of throwing.
 */
export function accountRow({ type, ...account }: Account): FinanceAccount {
  const { name, icon_url } = KINDS.find((one) => one.type === type) ?? {};
  return { ...account, account_type: type, format_account_type: name, icon_url };
}

/** What a new org begins with: without an account it could take no money. */
export function addAccounts(school: School, org_id: number) {
  // These types all occur in KINDS, so accountRow finds a name and an icon for them.
  for (const [type, name] of [
    ['cash', '现金'],
    ['wechat', '微信'],
    ['alipay', '支付宝'],
  ]) {
    school.accounts.push({ id: nextId(school, 'accounts'), org_id, name, type });
  }
}

/** Where the cashier collects. Nobody keeps it: it has the number of its org, as no other account does. */
const cashierOf = ({ id, pay_ways }: Org): FinanceAccount[] =>
  pay_ways?.length
    ? [{ id, name: CASHIER, format_account_type: '收银账户', icon_url: KINDS[0].icon_url }]
    : [];

/** The name that an account gets. Payments name it by that. */
function nameFrom({ accounts }: School, org_id: number, sent: string, itself?: Account) {
  // Trimmed before it is compared, so blanks around a name can't make a second account of the same
  // name.
  const name = sent.trim();
  if (!name) throw new Refusal('请输入账户名称');
  const isTaken = accounts.some((one) => one.org_id === org_id && one.name === name);
  // An account may keep its own name on an update: " A " sent for account "A" is trimmed, found
  // taken, and passes because it is the account's own. The cashier's name is refused even where
  // the org has no cashier.
  if ((isTaken && name !== itself?.name) || name === CASHIER) throw new Refusal('账户名称已存在');
  return name;
}

/**
 * The one test at the top guards all routes in this group, so a route added here needs no check of
 * its own.
 */
const keptRoutes: Routes = askedBy((_, { org, staff }) => leads(staff, org), {
  'GET /org/account/detail': answer<typeof Api.requestOrgAccountDetail>(
    (school, { account_id }, { org }) => {
      // Has to come before the search, because the cashier's account isn't in school.accounts. Its
      // reply has no menus, so nothing is offered to change it.
      const [cashier] = cashierOf(org);
      if (cashier?.id === account_id) return { account: cashier };
      const account = find(school, org, 'accounts', account_id);
      return {
        account: accountRow(account),
        menu: [account.blocked ? 'resume' : 'block', 'change'],
        top_menu: ['delete'],
      };
    },
  ),
  'GET /org/account/type': answer<typeof Api.requestOrgAccountType>(() => ({
    account_types: KINDS,
  })),
  'POST /org/accounts/add.json': answer<typeof Api.requestAddOrgAccount>(
    (school, { owner, note, account_type: type, account_number, ...sent }, { org }) => {
      // Name and type are both checked before anything is pushed, so a refused request adds no
      // account.
      const name = nameFrom(school, org.id, sent.name);
      if (!KINDS.some((one) => one.type === type)) throw new Refusal('请选择账户类型');
      const id = nextId(school, 'accounts');
      school.accounts.push({ id, org_id: org.id, name, owner, note, type, account_number });
    },
  ),
  'POST /org/accounts/update.json': answer<typeof Api.requestUpdateOrgAccount>(
    (school, { account_id, owner, note, ...sent }, { org }) => {
      const account = find(school, org, 'accounts', account_id);
      const name = nameFrom(school, org.id, sent.name, account);
      // Type and account number stay as they were. An owner or note that isn't sent is overwritten
      // with undefined, so the client has to send both each time.
      Object.assign(account, { name, owner, note });
    },
  ),
  'POST /org/accounts/blocked.json': answer<typeof Api.requestUpdateOrgAccountStatus>(
    (school, { account_id, blocked }, { org }) => {
      find(school, org, 'accounts', account_id).blocked = blocked;
    },
  ),
  'POST /org/accounts/deleted.json': answer<typeof Api.requestDeleteOrgAccount>(
    (school, { account_id }, { org }) => {
      // pull removes the account from the array in place, so whatever holds that array sees it
      // gone.
      pull(school.accounts, [find(school, org, 'accounts', account_id)]);
    },
  ),
});

const ownRoutes: Routes = {
  'GET /org/accounts': answer<typeof Api.requestOrgAccounts>(
    ({ accounts }, { only_self_account }, { org, staff }) => {
      const own = accounts.filter(({ org_id }) => org_id === org.id);
      // Whoever only needs to choose an account gets the open ones, without the cashier's. This
      // returns before the check on leading, which would refuse them.
      if (only_self_account) {
        return { accounts: own.filter(({ blocked }) => !blocked).map(accountRow) };
      }
      // From here on the list includes blocked accounts and the cashier's, which only the org's
      // leader gets.
      checkRight(leads(staff, org));
      return { accounts: [...cashierOf(org), ...own.map(accountRow)] };
    },
  ),
};

/** Only principals keep the accounts. Whoever pays money out chooses among them. */
export const accountRoutes: Routes = { ...keptRoutes, ...ownRoutes };
