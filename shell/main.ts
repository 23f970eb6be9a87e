import './shell.css';
import { installNative } from './installNative';
import { launch } from './modules/windows';

installNative(fetch);
await import('../src/main');
launch();
const { followHistory } = await import('./windows/followHistory');
followHistory();
