/*
 * Asks for the groups of features and draws a card for each one that has something to open.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Mist } from '../../common/controls/Mist';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { TabScroll } from '../TabScroll';
import { getWorkbenchList } from '../WorkbenchApi';
import { supported } from './features';
import { WorkbenchCard } from './WorkbenchCard';

/** The home tab with all the features that the server offers the user. */
export default function Workbench() {
  // Filtering happens inside the load, so the page sees just the groups that are left. A reply
  // whose features are all unknown therefore looks like an empty one, and both show the picture.
  const groups = useLoad(async (loading) => supported((await getWorkbenchList(loading)).workbench));
  return (
    <Page title="工作台">
      <Mist />
      <Loaded {...groups}>
        {(groups) => (
          <TabScroll wide>
            {!groups.length && <Picture icon={Inbox} text="暂无可用功能" />}
            {groups.map((group) => (
              <WorkbenchCard key={`${group.group} ${group.group_desc}`} group={group} />
            ))}
          </TabScroll>
        )}
      </Loaded>
    </Page>
  );
}
