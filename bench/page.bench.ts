import { taps } from './actions.ts';
import { measure } from './measure.ts';

measure(
  ['A small page', 'A small page seen before'],
  '/setting',
  taps('关于TovrelAPP', '当前版本'),
);
