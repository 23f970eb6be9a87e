import './install';
import '../src/main';
import { openDevice } from './device/openDevice';
import { followFailures } from './followFailures';
import { followHistory, openAddress } from './windows/followHistory';
import { followOtherTabs } from './windows/followOtherTabs';
import { launch } from './windows/launch';

followFailures();
openDevice();
launch();
openAddress().finally(followHistory);
followOtherTabs();
