/*
 * Gives a school two sample forms and some answers. A local builder makes both forms, which go
 * into `school.smartForms`; then `fillInForm` gets each of `ENTRIES` for the open one, with a time
 * and a member of staff.
 */
import { keptAttachments } from '../common/attachments';
import { nextId } from '../common/lists';
import { salesmenOf } from '../org/staffChoices';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { pictureKey } from '../sample/files';
import { fillInForm } from './formEntries';

/**
 * The keys repeat the titles of the open form's fields, so change both together. The last entry
 * leaves out the grade, which isn't required.
 */
const ENTRIES: Record<string, string>[] = [
  { 姓名: '沈知夏', 手机号: '13761250418', 年级: '一年级', 感兴趣的课程: '创意美术' },
  { 姓名: '裴云舟', 手机号: '13818836027', 年级: '三年级', 感兴趣的课程: '编程' },
  { 姓名: '白露', 手机号: '13524477190', 感兴趣的课程: '中国舞' },
];

/** Two forms: one that still collects, and one whose time is over. */
export function sampleForms(school: School, org: Org) {
  const [by, adviser] = salesmenOf(school, org);
  // `days` counts back from today, and `more` comes last so that it replaces the defaults.
  const form = (title: string, days: number, more: object) => ({
    id: nextId(school, 'smartForms'),
    org_id: org.id,
    title,
    description: '',
    attachments: [],
    default_tag: '',
    fields: [
      { refer_key: 'name', title: '姓名', required: true },
      { refer_key: 'mobiles', title: '手机号', required: true, sms_verify: false },
      { refer_key: 'grade', title: '年级', required: false },
    ],
    time: timeOf(-days, '10:00'),
    by,
    ...more,
  });
  const open = form('体验课预约', 9, {
    description: '填写后，课程顾问会在一天内与您联系，安排孩子免费体验一节课。',
    attachments: keptAttachments([{ image: pictureKey('castle') }]),
    default_tag: '体验课',
  });
  open.fields.push({
    refer_key: 'custom_smart_form_1',
    title: '感兴趣的课程',
    required: false,
    field_type: 'single_line_text',
  } as (typeof open.fields)[number]);
  school.smartForms.push(open, form('开放日报名', 90, { salesman: adviser, expired: true }));
  // Places 0, 1 and 2 fall three days, two days and one day ago.
  for (const [place, written] of ENTRIES.entries()) {
    const act = { time: timeOf(place - 3, '11:20'), by: place ? adviser : by };
    fillInForm(school, open, written, act);
  }
}
