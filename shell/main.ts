import { openDevice } from './device/openDevice';
import { installNative } from './installNative';
import { launch } from './modules/windows';
import { followHistory, openAddress } from './windows/followHistory';

installNative(fetch);
openDevice();
await import('../src/main');
launch();
openAddress();
followHistory();
