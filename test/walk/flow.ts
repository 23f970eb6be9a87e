/*
 * Makes request bodies for entering, changing, deleting and reconciling payments. Creating and
 * updating share `entry`, so an update replaces the content with a newly drawn one and adds the id
 * of an existing payment. Ids and account names are looked up at each call.
 */
import { categories } from '../../school/books/categories';
import type { Actions, Walk } from './walk';

/** How the office keeps the flow of money: enters it, puts it right, looks for it on the accounts. */
export const actions = ({ school, between, chance, pick }: Walk): Actions => {
  const payment_id = () => pick(school.payments).id;
  function entry() {
    // A category without a type counts as income.
    const { id, type = 'income' } = pick(categories);
    const amount = between(0, 90_000);
    const now = Math.floor(Date.now() / 1000);
    // The two parts always add up to the amount: 900 with a first part of 250 gives 250 now and
    // 650 a day earlier. Either part can be 0.
    const first = between(0, amount);
    const batches = [first, amount - first].map((part, place) => ({
      recg_time: now - place * 86_400,
      amount: part,
    }));
    // Drawn once, so that `accounting_type` and `ledgers` agree.
    const inBatches = chance(0.3);
    return {
      subject: '杂项',
      type,
      amount,
      financial_account_id: id,
      account_name: pick(school.accounts.filter(({ org_id }) => org_id === 3)).name,
      finish_time: now,
      note: '',
      attachments: [],
      accounting_type: inBatches ? 'multiple' : 'single',
      ledgers: inBatches ? batches : [{ recg_time: now }],
    };
  }
  return {
    '/finance/v2/add_income_or_expense.json': entry,
    '/finance/income_or_expense/v2/update.json': () => ({ ...entry(), payment_id: payment_id() }),
    '/finance/income_or_expense/deleted.json': () => ({ payment_id: payment_id() }),
    '/payments/reconciliation/update.json': () => ({
      payment_id: payment_id(),
      status: 'confirmed',
      note: '',
    }),
    '/finance/payment/change_account.json': () => ({
      payment_id: payment_id(),
      account_name: pick(school.accounts.filter(({ org_id }) => org_id === 3)).name,
    }),
  };
};
