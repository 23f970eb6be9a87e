import './install';
import '../src/main';
import { openDevice } from './device/openDevice';
import { launch } from './modules/windows';
import { followHistory, openAddress } from './windows/followHistory';
import { followOtherTabs } from './windows/followOtherTabs';

openDevice();
launch();
openAddress();
followHistory();
followOtherTabs();
