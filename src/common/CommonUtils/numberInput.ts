import { toast } from '../../app/NativeUtils/feedback';

const withoutZeros = (digits: string) => digits.replace(/^0+(?=\d)/, '');

/** Keeps what makes a number of a typed text: "007" is 7, and with two places "12.345" is 12.34. */
export function qxNumberRegex(text: string, places = 0, keepZeros = false) {
  const typed = text.replace(places ? /[^\d.]/g : /\D/g, '');
  const [whole, decimals] = typed.split('.');
  if (decimals === undefined) return keepZeros ? whole : withoutZeros(whole);
  return `${withoutZeros(whole) || '0'}.${decimals.slice(0, places)}`;
}

export const qxMobileRegex = (text: string) => text.replace(/\D/g, '');

/** The most money that a field takes. */
export const MOST_YUAN = 999_999_999.99;

/** Caps a typed number, and tells the user of the cap. */
export function isEqualMaxValue(text: string, max: number) {
  if (!(Number(text) > max)) return text;
  toast(`最大输入${max}`);
  return String(max);
}

/** For a field that keeps what stands there when a typed number is above the cap. */
export const unlessAbove = (text: string, max: number, before: string) =>
  isEqualMaxValue(text, max) === text ? text : before;
