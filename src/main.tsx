import { AppRegistry } from 'react-native';
import { setTables } from './app/pageTable';
import { Root } from './app/Root';
import { pages, tabPages } from './pages';

setTables({ pages, tabPages });
AppRegistry.registerComponent('tovrelRN', () => Root);
