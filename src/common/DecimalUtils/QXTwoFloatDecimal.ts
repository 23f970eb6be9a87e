import { CustomDecimal } from './CustomDecimal';

/** A count with two places, such as class hours. */
export class QXTwoFloatDecimal extends CustomDecimal {
  toNumber() {
    return this.rounded?.toNumber() ?? 0;
  }
  override toString() {
    return this.rounded?.toFixed(2) ?? '';
  }
  private get rounded() {
    return this.decimal?.toDecimalPlaces(2);
  }
}
