import { handleYuan2Wan } from '../CommonUtils/handleYuan2Wan';
import { QXPriceFenDecimal } from './QXPriceFenDecimal';

/** Fen as yuan, with both decimals: "19.90". */
export const yuanOf = (fen?: number) => new QXPriceFenDecimal(fen ?? 0).toYuanString();

const signed = (fen: number, yuan: string) => `${fen < 0 ? '-' : ''}¥${yuan}`;

/** The same as money: "¥19.90", "-¥3862.46". */
export const moneyOf = (fen = 0) => signed(fen, yuanOf(Math.abs(fen)));

/** As dashboards tell it: "¥12.85万", "¥86.40". */
export const shortYuanOf = (fen = 0) => signed(fen, handleYuan2Wan(yuanOf(Math.abs(fen))));
