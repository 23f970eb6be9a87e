/*
 * Turns one piece of recognised income into a Chinese sentence. The parts stand in reading order,
 * each giving its words or something falsy; the falsy ones are filtered out before the rest is
 * joined, so the sentence closes up around a missing field.
 */
import { formatTime } from '../common/CommonUtils/dateTexts';
import type { IncomeRecognition } from './SignApi';

const SOURCES = {
  student_order_item: '购买的',
  move_in: '转入的',
  free: '赠送的',
  import: '导入的',
};

/** A number with its words, or nothing when there is none. 0 is one. */
const told = (value: number | undefined, before: string, after: string) =>
  value === undefined || value === null ? '' : `${before}${value}${after}`;
/**
 * Fen to yuan: 15_000 gives 150. null has to be caught here, as null / 100 is 0 and would be told
 * as an amount.
 */
const yuan = (fen?: number) => (fen === undefined || fen === null ? undefined : fen / 100);

/** "·  从2024.03.01购买的10课时(1500元)中消耗1课时（150元），确认时间为2024-03-05 18:30:00" */
export function recognitionText({
  order_rights: bought = {},
  order_rights_amount,
  count,
  amount,
  recg_time,
}: IncomeRecognition) {
  const { create_time, source_type, category, lesson_count } = bought;
  // With a category that is neither of the two, both flags are false: the quantities drop out and
  // the amounts in yuan stay.
  const isHours = category === 'class_hour';
  const isMoney = category === 'fee';
  return [
    '·  从',
    create_time && formatTime(create_time, 'YYYY.MM.DD'),
    source_type && SOURCES[source_type],
    isHours && told(lesson_count, '', '课时'),
    isMoney && told(bought.yuan, '', '元储值额'),
    told(yuan(order_rights_amount), '(', '元)'),
    '中',
    isHours && told(count, '消耗', '课时'),
    isMoney && told(count, '消耗', '元储值'),
    told(yuan(amount), '（', '元）'),
    recg_time && `，确认时间为${formatTime(recg_time, 'YYYY-MM-DD HH:mm:ss')}`,
  ]
    .filter(Boolean)
    .join('');
}
