import { openSchool } from '../school/openSchool';
import { installNative } from './installNative';
import { openWindow } from './modules/windows';

installNative(openSchool().fetch);
await import('../src/main');
openWindow({ pageName: 'app_launch' });
