import type { Decimal } from 'decimal.js';

/** Money, or no value. What is shown and what is sent are the same whole fen. */
export abstract class PriceDecimal {
  abstract readonly inputText: string;

  protected constructor(
    readonly fenDecimal?: Decimal,
    readonly yuanDecimal?: Decimal,
  ) {}

  /** A value is held; 0 is one. */
  get isNotNull() {
    return !!this.fenDecimal;
  }
  toFenNumber() {
    return this.wholeFen?.toNumber() ?? 0;
  }
  toYuanNumber() {
    return this.wholeFen?.div(100).toNumber() ?? 0;
  }
  /** The exact amount, with parts of a fen. */
  toFenString() {
    return this.fenDecimal?.toFixed() ?? '';
  }
  toYuanString() {
    return this.wholeFen?.div(100).toFixed(2) ?? '';
  }

  private get wholeFen() {
    return this.fenDecimal?.round();
  }
}
