/*
 * Turns a price spec into the strings of an edit form and back again. formOf fills the form from a
 * stored spec, isComplete checks the strings and toasts the first problem, and specOf builds the
 * request from them. specOf does no checking of its own, so isComplete has to pass first. The card
 * category decides which stored field the count stands for.
 */
import { round } from 'es-toolkit/math';
import { toast } from '../../app/NativeUtils/feedback';
import type { CardCategory } from '../../common/CardCategory';
import type { CardTypeSpec } from '../CardType';
import type { NewSpec } from '../CardTypeApi';

/** A price as it is typed. */
interface SpecForm {
  name: string;
  /** Class hours, days or yuan. What is stored is also the price. */
  count: string;
  gift: string;
  price: string;
  expires: boolean;
  expire_days: string;
  limitsLeaves: boolean;
  leaves: string;
}

export const SPEC_WORDS = {
  class_hour: {
    count: '购买数量',
    countHint: '输入课时数量',
    gift: '赠送数量',
    giftHint: '输入赠送课时数量',
    validity: '课时存在有效期',
  },
  duration: {
    count: '购买时长',
    countHint: '输入购买天数',
    gift: '赠送时长',
    giftHint: '输入赠送天数',
    validity: '',
  },
  fee: {
    count: '储值金额',
    countHint: '输入金额',
    gift: '赠送金额',
    giftHint: '输入金额',
    validity: '储值存在有效期',
  },
};

/**
 * Zero and undefined both become an empty field, so the input shows its hint instead of "0".
 */
const typed = (value?: number) => (value ? String(value) : '');

export function formOf(spec: Partial<CardTypeSpec>, category: CardCategory): SpecForm {
  const { name = '', price, yuan, free_count, expire_days, free_ask_for_leave_count } = spec;
  // A stored-value card keeps the total in yuan, so the gift is the difference: price 1000 and
  // yuan 1100.5 give the gift "100.5", which specOf adds back to 1100.5.
  const isStored = category === 'fee';
  return {
    name,
    count: typed({ class_hour: spec.class_hour, duration: spec.days, fee: price }[category]),
    gift: typed(isStored ? yuan && round(yuan - (price ?? 0), 2) : free_count),
    price: price === undefined ? '' : String(price),
    expires: !!expire_days,
    expire_days: typed(expire_days),
    limitsLeaves: !!free_ask_for_leave_count,
    leaves: typed(free_ask_for_leave_count),
  };
}

/** Says what is missing, if anything is. */
export function isComplete(form: SpecForm, category: CardCategory) {
  const { count } = SPEC_WORDS[category];
  // The first failing check wins. Text that isn't a number becomes NaN and gets the same message
  // as 0. A price of "0" passes, since only an empty string counts as missing.
  const problem =
    (!form.count && `请输入${count}`) ||
    (!Number(form.count) && `${count}不能为0`) ||
    (!form.price && category !== 'fee' && '请输入价格') ||
    (form.expires && !Number(form.expire_days) && '请输入有效期天数');
  if (problem) toast(problem);
  return !problem;
}

/** Only what was filled in. */
export function specOf(form: SpecForm, category: CardCategory): NewSpec {
  // Number('') is 0, so an empty gift is left out below as free_count, and for a fee it adds
  // nothing to yuan.
  const [count, gift, price] = [form.count, form.gift, form.price].map(Number);
  const free = gift ? { free_count: gift } : {};
  const expire_days = Number(form.expire_days);
  const free_ask_for_leave_count = Number(form.leaves);
  return {
    ...(form.name && { name: form.name }),
    ...{
      class_hour: { class_hour: count, ...free, price },
      duration: { days: count, ...free, price },
      fee: { price: count, yuan: round(count + gift, 2) },
    }[category],
    ...(form.expires && { expire_days }),
    ...(free_ask_for_leave_count && { free_ask_for_leave_count }),
  };
}
