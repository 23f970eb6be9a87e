import { round } from 'es-toolkit';
import type { CardDeductions } from '../../src/common/CardCategory';

const MOST_LETTERS = 10_000;

const isText = (value: unknown) => typeof value === 'string';
const isName = (value: unknown) => isText(value) && (!value || !!(value as string).trim());
const isSwitch = (value: unknown) => typeof value === 'boolean';
const isRecord = (value: unknown) => !!value && typeof value === 'object' && !Array.isArray(value);
const areRecords = (value: unknown) => Array.isArray(value) && value.every(isRecord);
/** With whose it is, or the numbers alone. */
const areMobiles = (value: unknown) =>
  Array.isArray(value) && value.every((one) => isText(isRecord(one) ? one.mobile : one));
/** In seconds, or as it is on a clock. */
const isTime = (value: unknown) => isText(value) || Number.isFinite(value);
/** Short texts, such as tags: whole lists of them go to every phone. */
const areLabels = (value: unknown) =>
  Array.isArray(value) &&
  value.length <= 100 &&
  value.every((one) => isName(one) && one.length <= 100);
const areIds = (value: unknown) => Array.isArray(value) && value.every(Number.isInteger);
const areJoinedIds = (value: unknown) => isText(value) || areIds(value);
/** To a field that an org has defined: typed, or the ids of what was chosen. */
const isAnswer = (value: unknown) => isText(value) || Number.isFinite(value) || areIds(value);

/** A count that a sign can take off a card. */
export const isDeduction = (count: unknown) =>
  typeof count === 'number' && round(count, 2) === count && count >= 0 && count < 100_000;
const areDeductions = (value: CardDeductions) =>
  Object.values(value).every(({ count }) => isDeduction(count ?? 0));

/** Whatever has one of these names is of the same kind in all requests. The first one counts. */
const KINDS: [name: RegExp, isRight: (value: never) => boolean, message?: string][] = [
  [/^refer_id_and_student_ids$/, areRecords],
  [/^(attachments|main_image|detail_images|head_attachments?)$/, areRecords],
  [/^(fields|options|specs|items|ledgers|refunds|commissions|appends|add_1v1)$/, areRecords],
  [/^((card|wallet|move_out)_items|refund_sundries|student_score)$/, areRecords],
  [/^(sundry_attributes|sundry_attribute_values|students|teachers|roles)$/, areRecords],
  [/^mobiles$/, areMobiles],
  [/^(lesson|student|read_message)_ids$/, areJoinedIds],
  [/_ids$/, areIds],
  [/^show_note$/, isSwitch],
  [/^(tags|aliases|refer_keys)$/, areLabels],
  [/name$/, isName, '请输入名称'],
  [/(^|_)title$/, isName, '请输入标题'],
  [/(^|_)(time|ts)$/, isTime],
  [
    /(^|_)(note|welcome_text|reason|content|intention|contact_method|subject|guide|topic|desc|description|explain|tag|relation)$/,
    isText,
  ],
  [/(^|_)(mobile|tel|address|addr|grade|school|sex|birthday|source|unit|format|url)$/, isText],
  [/^(avatar|logo|meeting_link|value|(photo|handwrite)_image)$/, isText],
  [/^custom_\d+$/, isAnswer],
  [/^sign_use_count$/, isDeduction, '扣课数不正确'],
  [/^support_card_categories$/, areDeductions, '扣课数不正确'],
];

/** What is wrong with a value that a request changes something to, if anything is. */
export function objection(name: string, value: unknown) {
  if (value === null) return;
  if (typeof value === 'string' && value.length > MOST_LETTERS) return '内容太长';
  const kind = KINDS.find(([pattern]) => pattern.test(name));
  if (kind && !kind[1](value as never)) return kind[2] ?? '请求内容不正确';
}
