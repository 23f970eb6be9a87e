import { handleYuan2Wan } from '../CommonUtils/handleYuan2Wan';
import { QXPriceFenDecimal } from './QXPriceFenDecimal';

/** Fen as yuan, with both decimals: "19.90". */
export const yuanOf = (fen?: number) => new QXPriceFenDecimal(fen ?? 0).toYuanString();

/** Fen as dashboards tell them: "¥12.85万", "¥86.40". */
export const shortYuanOf = (fen?: number) => `¥${handleYuan2Wan(yuanOf(fen))}`;
