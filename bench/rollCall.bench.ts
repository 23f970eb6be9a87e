import dayjs from 'dayjs';
import { tapsAgain } from './actions.ts';
import { measure } from './measure.ts';

const day = (away: number) => dayjs().add(away, 'day').format('YYYY-MM-DD');

await measure('A day of the roll call seen before', '/', tapsAgain(day(1), '晨间瑜伽课', day(0)));
