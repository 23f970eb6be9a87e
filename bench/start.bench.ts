import { opens } from './actions.ts';
import { measure } from './measure.ts';

measure(['Start to the first screen'], '/', opens('点名'));
