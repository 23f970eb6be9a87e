import { taps, tapsAgain } from './actions.ts';
import { EMPTY, measure } from './measure.ts';

const ABOUT = '关于TovrelAPP';
const VERSION = '当前版本';

await measure('A small page', '/setting', taps(ABOUT, VERSION), EMPTY.tap);
await measure('A small page seen before', '/setting', tapsAgain(ABOUT, VERSION));
