/*
 * Checks recognitionText against two whole sentences, one for class hours and one for stored
 * money. Amounts go in as fen and come out as yuan, so 150_000 reads 1500元. The second case has a
 * purchase amount of 0 and no times: (0元) must stay while the date and the closing clause drop
 * out.
 */
import { expect, test } from 'vitest';
import { dayjs } from '../common/CommonUtils/dayjs';
import { recognitionText } from './recognitionText';

const at = (text: string) => dayjs(text).unix();

test.for([
  [
    {
      order_rights: {
        create_time: at('2024-03-01 10:00'),
        source_type: 'student_order_item' as const,
        category: 'class_hour' as const,
        lesson_count: 10,
      },
      order_rights_amount: 150_000,
      count: 1,
      amount: 15_000,
      recg_time: at('2024-03-05 18:30'),
    },
    '·  从2024.03.01购买的10课时(1500元)中消耗1课时（150元），确认时间为2024-03-05 18:30:00',
  ],
  [
    {
      order_rights: { source_type: 'free' as const, category: 'fee' as const, yuan: 50 },
      order_rights_amount: 0,
      count: 0.5,
      amount: 150,
    },
    '·  从赠送的50元储值额(0元)中消耗0.5元储值（1.5元）',
  ],
] as const)('the part of a purchase reads as a sentence', ([part, text]) => {
  expect(recognitionText(part)).toBe(text);
});
