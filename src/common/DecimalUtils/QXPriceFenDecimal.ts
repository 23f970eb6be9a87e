import { decimalOf, type Given } from './decimalOf';
import { PriceDecimal } from './PriceDecimal';

/** Money as the server sends it, in fen. */
export class QXPriceFenDecimal extends PriceDecimal {
  constructor(fen?: Given) {
    const decimal = decimalOf(fen);
    super(decimal, decimal?.div(100));
  }
  /** The yuan, for a text field. */
  get inputText() {
    return this.yuanDecimal?.toFixed() ?? '';
  }
}
