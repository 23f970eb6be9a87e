/*
 * Sets up the page tables, then registers Root as the app's component; fetchPages is passed
 * uncalled, so the remaining pages are imported on demand.
 */
import { AppRegistry } from 'react-native';
import { accountPages } from './account/pages';
import { page } from './app/page';
import { setTables } from './app/pageTable';
import { Root } from './app/Root';
import { tabPages } from './tabPages';

async function fetchPages() {
  const { pages } = await import('./pages');
  return __DEV__ ? { ...pages, kit: page('常用部件', () => import('./kit/Kit')) } : pages;
}
setTables(tabPages, accountPages, fetchPages);
AppRegistry.registerComponent('tovrelRN', () => Root);
