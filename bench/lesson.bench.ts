import { taps } from './actions.ts';
import { measure } from './measure.ts';

measure(['A lesson', 'A lesson seen before'], '/', taps('Python编程进阶2班', '陈思远'));
