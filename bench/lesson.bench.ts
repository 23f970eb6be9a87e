import { taps, tapsAgain } from './actions.ts';
import { EMPTY, measure } from './measure.ts';

const LESSON = 'Python编程进阶2班';
const STUDENT = '陈思远';

await measure('A lesson', '/', taps(LESSON, STUDENT), EMPTY.tap);
await measure('A lesson seen before', '/', tapsAgain(LESSON, STUDENT));
