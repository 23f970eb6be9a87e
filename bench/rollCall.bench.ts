import dayjs from 'dayjs';
import { taps } from './actions.ts';
import { measure } from './measure.ts';

const today = dayjs();
const day = (away: number) => today.add(away, 'day').format('YYYY-MM-DD');
/** A day of the same week, and one of its lessons. */
const [other, lesson] = today.day() ? [day(1), '晨间瑜伽课'] : [day(-1), '钢琴一对一(陪练)'];

measure(['', 'A day of the roll call seen before'], '/', taps(other, lesson, day(0)));
