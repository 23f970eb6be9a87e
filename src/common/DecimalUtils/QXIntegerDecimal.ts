import { CustomDecimal } from './CustomDecimal';

/** A whole count, such as days. */
export class QXIntegerDecimal extends CustomDecimal {
  toNumber() {
    return this.decimal?.trunc().toNumber() ?? 0;
  }
  /** The value as it was given, with its places. */
  override toString() {
    return this.decimal?.toFixed() ?? '';
  }
}
