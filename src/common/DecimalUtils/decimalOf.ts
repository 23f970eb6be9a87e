import { Decimal } from 'decimal.js';

/** What a reply or a text field gives. */
export type Given = number | string | null | undefined;

const NUMBER = /^(?=.*\d)(0|[1-9+-]\d*)(\.\d*)?$/;

/** The exact value of a number, or of a text that is one; anything else gives nothing. */
export function decimalOf(given: Given) {
  const isNumber = typeof given === 'string' ? NUMBER.test(given) : Number.isFinite(given);
  return isNumber ? new Decimal(given as number | string) : undefined;
}

/** A field shows a typed text as it was typed. */
export const inputTextOf = (given: Given, decimal?: Decimal) =>
  decimal && typeof given === 'string' ? given : (decimal?.toFixed() ?? '');
