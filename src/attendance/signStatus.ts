import { color } from '../app/look';
import type { SignDetail } from './SignDetail';

export type SignStatus =
  | 'HasSigned'
  | 'NotSigned'
  /** Missed, and made up in another lesson, or about to be. */
  | 'HasMakeUp'
  | 'NotMakeUp'
  /** Here to make up for another lesson. */
  | 'MakeUpHasComplete'
  | 'MakeUpNotComplete'
  /** No lesson at all. */
  | 'simpleConsume'
  | 'bookingConsume';

export function signStatusOf(detail: SignDetail): SignStatus {
  const { sign, makeup_student = {} } = detail;
  const { origins = [], makeup } = makeup_student;
  if (detail.simple_consume) return 'simpleConsume';
  if (detail.booking_consume) return 'bookingConsume';
  if (origins.length) return sign?.signed ? 'MakeUpHasComplete' : 'MakeUpNotComplete';
  if (makeup) return makeup.signed ? 'HasMakeUp' : 'NotMakeUp';
  return sign?.signed ? 'HasSigned' : 'NotSigned';
}

const blue = { ink: color.blue, light: color.mist };
const grey = { ink: color.ink2, light: color.idleTint };
const amber = { ink: color.amber, light: color.leaveTint };
const purple = { ink: color.purple, light: color.purpleTint };

/** How the page is coloured. */
export const STATUS_COLORS: Record<SignStatus, typeof blue> = {
  HasSigned: blue,
  NotSigned: grey,
  HasMakeUp: amber,
  NotMakeUp: amber,
  MakeUpHasComplete: blue,
  MakeUpNotComplete: grey,
  simpleConsume: purple,
  bookingConsume: purple,
};

const TEXTS = {
  HasSigned: '已签到',
  NotSigned: '未签到',
  HasMakeUp: '已补课',
  NotMakeUp: '补课中',
  MakeUpHasComplete: '补课已完成',
  MakeUpNotComplete: '补课未完成',
};

export function statusText(status: SignStatus, detail: SignDetail) {
  if (status === 'simpleConsume') return detail.simple_consume?.title;
  if (status === 'bookingConsume') return detail.booking_consume?.title;
  const isOrdinary = status === 'HasSigned' || status === 'NotSigned';
  return isOrdinary && detail.sign?.temp_shift?.to_temp_shift?.id ? '已调课' : TEXTS[status];
}

/** The missed lesson has been marked, and nothing has made that good yet. */
export const showsTag = (status: SignStatus) =>
  status === 'NotSigned' || status === 'NotMakeUp' || status === 'HasMakeUp';
