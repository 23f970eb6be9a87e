import { QXPriceFenDecimal } from './QXPriceFenDecimal';

/** Fen as yuan, with both decimals: "19.90". */
export const yuanOf = (fen?: number) => new QXPriceFenDecimal(fen ?? 0).toYuanString();
