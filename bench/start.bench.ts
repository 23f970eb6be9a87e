import { opens } from './actions.ts';
import { EMPTY, measure } from './measure.ts';

await measure('Start to the first screen', '/', opens('点名'), EMPTY.start);
