import { openDevice } from './device/openDevice';
import { installNative } from './installNative';
import { launch } from './modules/windows';

installNative(fetch);
openDevice();
await import('../src/main');
launch();
const { followHistory } = await import('./windows/followHistory');
followHistory();
