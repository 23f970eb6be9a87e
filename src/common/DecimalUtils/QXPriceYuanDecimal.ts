import { decimalOf, type Given, inputTextOf } from './decimalOf';
import { PriceDecimal } from './PriceDecimal';

/** Money as the user types it, in yuan. */
export class QXPriceYuanDecimal extends PriceDecimal {
  readonly inputText: string;

  constructor(yuan?: Given) {
    const decimal = decimalOf(yuan);
    super(decimal?.times(100), decimal);
    this.inputText = inputTextOf(yuan, decimal);
  }
}
