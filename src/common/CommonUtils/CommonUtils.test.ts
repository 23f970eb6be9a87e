/*
 * Checks the small helpers for number input, custom fields, picture addresses and the wording of
 * prices, mostly as tables of input and expected text. Toasts are collected in one shared array,
 * which the tests read to see whether the user was told something.
 */
import { beforeEach, expect, test } from 'vitest';
import { installNative } from '../../../shell/installNative';
import { toasts } from '../../../shell/modules/feedback';

// Must run before the helpers load. Static imports would be evaluated ahead of this call, so the
// helpers are imported dynamically below.
installNative(async () => new Response());
const { isEqualMaxValue, qxMobileRegex, qxNumberRegex } = await import('./numberInput');
const fields = await import('./customFields');
const { aliyunImageURL } = await import('./aliyunImageURL');
const { getSpecDesc } = await import('./getSpecDesc');
const { handleYuan2Wan } = await import('./handleYuan2Wan');

// Emptied in place, since the imported array is the one that toasts are added to.
beforeEach(() => {
  toasts.length = 0;
});

// Without decimal places the point is dropped, so 1.5 becomes 15. With two, extra digits are cut,
// not rounded: 12.345 gives 12.34. The longest number keeps all its digits, which a conversion to
// a number would lose.
test.each([
  ['0012', 0, '12'],
  ['000', 0, '0'],
  ['1.5', 0, '15'],
  ['一12 3a', 0, '123'],
  ['', 0, ''],
  ['00.5', 2, '0.5'],
  ['.5', 2, '0.5'],
  ['3.', 2, '3.'],
  ['1.2.3', 2, '1.2'],
  ['12.345', 2, '12.34'],
  ['007', 2, '7'],
  ['99999999999999999999.1', 2, '99999999999999999999.1'],
])('typing "%s" with %d places leaves "%s"', (typed, places, left) => {
  expect(qxNumberRegex(typed, places)).toBe(left);
});

test('codes keep their zeros, mobiles their digits', () => {
  // The third argument keeps leading zeros, which the table above shows being removed by default.
  expect(qxNumberRegex('05', 0, true)).toBe('05');
  expect(qxMobileRegex('138 0013-8000')).toBe('13800138000');
});

test('a number past the cap becomes the cap', () => {
  // Text equal to the cap passes unchanged, even with a trailing point, and raises no toast.
  expect(['', '9999', '9999.'].map((text) => isEqualMaxValue(text, 9999))).toEqual([
    '',
    '9999',
    '9999.',
  ]);
  expect(toasts).toEqual([]);
  expect(isEqualMaxValue('10000', 9999)).toBe('9999');
  expect(toasts).toEqual(['最大输入9999']);
});

test.each([
  [
    'class_hour',
    { class_hour: 20, free_count: 2, expire_days: 365 },
    '20课时送2课时（有效期365天）',
  ],
  ['class_hour', { class_hour: 1.5 }, '1.5课时'],
  ['class_hour', { class_hour: 2.346, free_count: 0 }, '2.35课时送0课时'],
  ['duration', { days: 30, free_count: 5 }, '30天送5天'],
  ['fee', { price: 1000, yuan: 1200 }, '储值1000元送200元'],
  ['fee', { price: 99.9, yuan: 99.9, expire_days: 90 }, '储值99.9元（有效期90天）'],
  ['fee', { price: 0.1, yuan: 0.3 }, '储值0.1元送0.2元'],
  ['points', { days: 30 }, ''],
])('a %s spec of %o', (category, spec, words) => {
  expect(getSpecDesc(spec, category)).toBe(words);
});

// Amounts below 10000 stay as they are. 10050 is 1.005万 and must round up to 1.01, where a plain
// toFixed(2) would give 1.00.
test.each([
  [undefined, '0'],
  ['', '0'],
  [0, '0'],
  ['9999.99', '9999.99'],
  ['10000', '1.00万'],
  [12345.67, '1.23万'],
  [10050, '1.01万'],
])('%s yuan on a dashboard', (yuan, shown) => {
  expect(handleYuan2Wan(yuan)).toBe(shown);
});

test('a stored picture is cut to its box', () => {
  // The box is doubled and rounded up: 40.1 by 30 becomes 81 by 60.
  const cut = 'image/resize,w_81,h_60,m_fill/quality,q_95/format,webp';
  expect(aliyunImageURL('https://oss/a.jpg', 40.1, 30)).toBe(
    `https://oss/a.jpg?x-oss-process=/${cut}`,
  );
  // An address that already has a process parameter gets the cut appended after a comma.
  expect(aliyunImageURL('https://oss/a.jpg?x-oss-process=a', 40.1, 30)).toBe(
    `https://oss/a.jpg?x-oss-process=a,${cut}`,
  );
  expect(aliyunImageURL(undefined, 40, 30)).toBe('');
});

test('fields lose what only this device knows', () => {
  const shown = [
    {
      title: 'local_艺名',
      description: '',
      field_type: 'single_choice' as const,
      field_type_desc: '单选',
      refer_key: 'local_1700000000000',
      required: false,
      sms_verify: true,
      options: [
        { id: 'local_1', value: '甲' },
        { id: 7, value: '乙' },
        { id: 8, value: '' },
      ],
    },
    { title: '身高', refer_key: 'height', unit: 'cm', options: [] },
  ];
  // The server gets neither local ids nor the option with an empty value, but a title that starts
  // with local_ stays, being the user's own text.
  expect(fields.getServerSubmitFieldArrayByShowFieldArray(shown)).toEqual([
    {
      title: 'local_艺名',
      field_type: 'single_choice',
      required: false,
      sms_verify: true,
      options: [{ value: '甲' }, { id: 7, value: '乙' }],
    },
    { title: '身高', refer_key: 'height', unit: 'cm', options: [] },
  ]);
  // The local form keeps the options untouched, ids and blanks included, and leaves out an empty
  // list of them.
  expect(fields.getLocalSubmitFieldArrayByShowFieldArray(shown)).toEqual([
    {
      title: 'local_艺名',
      field_type: 'single_choice',
      field_type_desc: '单选',
      required: false,
      sms_verify: true,
      options: shown[0].options,
    },
    { title: '身高', refer_key: 'height', unit: 'cm' },
  ]);
  expect(toasts).toEqual([]);
});

test('a field without a title holds all of them back', () => {
  // One untitled field is enough: both functions return undefined and each raises its own toast.
  const shown = [{ title: '身高' }, { unit: 'kg' }];
  expect(fields.getServerSubmitFieldArrayByShowFieldArray(shown)).toBeUndefined();
  expect(fields.getLocalSubmitFieldArrayByShowFieldArray(shown)).toBeUndefined();
  expect(toasts).toEqual(['字段名不能为空', '字段名不能为空']);
  // No fields at all is valid and gives an empty array, unlike the undefined of a refusal.
  expect(fields.getServerSubmitFieldArrayByShowFieldArray()).toEqual([]);
});
