/*
 * Shows the tab from which a leader reaches campuses, staff, courses and card types. Two requests
 * feed it, and their results are merged into one flat object that decides which rows appear and
 * what the menu offers. Choosing a new principal happens in another window: the menu opens the
 * staff browser, and useHandOver, registered here, hears of the pick and loads the tab again after
 * the transfer.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import BookOpen from 'lucide-react-native/icons/book-open';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Headset from 'lucide-react-native/icons/headset';
import School from 'lucide-react-native/icons/school';
import UserRound from 'lucide-react-native/icons/user-round';
import UsersRound from 'lucide-react-native/icons/users-round';
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { pushPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { choose } from '../../common/choose';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getOrgGroupMain } from '../../org/OrgApi/orgs';
import { Count } from '../Count';
import { refreshOrg } from '../refreshOrg';
import { TabScroll } from '../TabScroll';
import { ManagedOrg } from './ManagedOrg';
import { useHandOver } from './useHandOver';

/** The home tab of whoever leads a headquarters or a region. */
export default function Manage() {
  // This is 0 on devices without a bottom inset, and the scroll area then ends with 20 instead.
  const { bottom } = useSafeAreaInsets();
  // The second request starts after the first has succeeded. If either throws, the whole load
  // fails, so the tab does not get an org without its summary.
  const loaded = useLoad(async (loading) => {
    const { org } = await refreshOrg(loading);
    const { view_configs, org_count, staff_count } = await getOrgGroupMain();
    // The switches in view_configs move to the top level, where the rows read them. The counts
    // come after the spread, so a switch with the same name could not replace them.
    return { org, ...view_configs, org_count, staff_count };
  });
  const { data, reload } = loaded;
  // Hooks have to run on every render, also before there is data. The id is undefined until then,
  // and the hook puts 0 in its place.
  useHandOver(data?.org.id, reload);

  // The answer is compared with positions in the list: 0 is the settings, 1 the transfer. The
  // settings must therefore stay first, and a further option needs care, because the transfer is
  // not there for everybody and its absence shifts whatever follows it.
  async function openMenu() {
    const options = [LocalizedString('设置')];
    if (data?.lead_transfer_allow) options.push(LocalizedString('权限移交'));
    const chosen = await choose(options);
    if (chosen === 0) pushPage('setting', {});
    if (chosen === 1) {
      const title = '选择员工作为校长';
      // Nothing is returned from this window. The pick arrives later as the event
      // refresh_select_staff, which useHandOver listens for.
      pushPage('staff_browser', { dest_org_id: data?.org.id, title, is_selected: true });
    }
  }

  // The menu button depends on data, so it is missing during the first load and after that load
  // has failed. The rows for campuses and staff need their switch from the summary; the others are
  // there for everybody who sees the tab.
  return (
    <Page
      ground={color.card}
      right={data && <IconButton icon={Ellipsis} label="更多" onPress={openMenu} />}
    >
      <Loaded {...loaded}>
        {({ org, ...group }) => (
          <>
            <ManagedOrg org={org} />
            <TabScroll end={bottom || 20}>
              <Rows>
                {group.show_org_manage && (
                  <ListRow
                    icon={School}
                    title={LocalizedString('校区管理')}
                    value={<Count count={group.org_count} unit="个" />}
                    onPress={() => pushPage('orgs_manage')}
                  />
                )}
                {group.show_staff_manage && (
                  <ListRow
                    icon={UsersRound}
                    title={LocalizedString('员工管理')}
                    value={<Count count={group.staff_count} unit="个" />}
                    onPress={() =>
                      pushPage('staff_browser', { dest_org_id: org.id, title: org.name })
                    }
                  />
                )}
                <ListRow
                  icon={BookOpen}
                  title={LocalizedString('课程管理')}
                  onPress={() => pushPage('course')}
                />
                <ListRow
                  icon={WalletCards}
                  title={LocalizedString('课卡类型管理')}
                  onPress={() => pushPage('card_type', { is_not_normal_org: true })}
                />
              </Rows>
              <Rows>
                <ListRow
                  icon={UserRound}
                  title={LocalizedString('个人信息')}
                  onPress={() => pushPage('user_info_edit')}
                />
                <ListRow
                  icon={Headset}
                  title={LocalizedString('专属客服')}
                  onPress={() => openWechatService()}
                />
                <ListRow
                  icon={ArrowLeftRight}
                  title={LocalizedString('切换机构')}
                  onPress={() => pushPage('select_org_list', { is_change: true })}
                />
              </Rows>
            </TabScroll>
          </>
        )}
      </Loaded>
    </Page>
  );
}
