import './install';
import '../src/main';
import { openDevice } from './device/openDevice';
import { launch } from './modules/windows';
import { followHistory, openAddress } from './windows/followHistory';

openDevice();
launch();
openAddress();
followHistory();
