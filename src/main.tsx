import { AppRegistry } from 'react-native';
import { page } from './app/page';
import { setTables } from './app/pageTable';
import { Root } from './app/Root';
import { needed, pages, tabPages } from './pages';

if (__DEV__) Object.assign(pages, { kit: page('常用部件', () => import('./kit/Kit')) });
setTables({ pages, tabPages, needed });
AppRegistry.registerComponent('tovrelRN', () => Root);
