import type { Decimal } from 'decimal.js';
import { decimalOf, type Given, inputTextOf } from './decimalOf';

/** A count, or no value. */
export abstract class CustomDecimal {
  readonly decimal?: Decimal;
  readonly inputText: string;

  constructor(value?: Given) {
    this.decimal = decimalOf(value);
    this.inputText = inputTextOf(value, this.decimal);
  }
  /** A value is held; 0 is one. */
  get isNotNull() {
    return !!this.decimal;
  }
  abstract toNumber(): number;
  abstract toString(): string;
}
