/*
 * Starts the shell and the app in it. Imports run in order, so the native modules are installed
 * before the app loads.
 */
import './install';
import '../src/main';
import { afterPaint } from '../src/app/afterPaint';
import { openDevice } from './device/openDevice';
import { followFailures } from './followFailures';
import { fetchQuestions } from './modules/onDemand';
import { followHistory, openAddress } from './windows/followHistory';
import { followOtherTabs } from './windows/followOtherTabs';
import { launch } from './windows/launch';

followFailures();
openDevice();
launch();
// History is followed even if opening the address fails.
openAddress().finally(followHistory);
followOtherTabs();
afterPaint(fetchQuestions);
