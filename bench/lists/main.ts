import '../../shell/shell.css';
import { installNative } from '../../shell/installNative';

installNative(fetch);
await import('./Lists'); // the app's modules look for the native ones when they load
