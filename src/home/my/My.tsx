/*
 * Shows the user's own tab: profile, campus, staff, messages and support. The data comes from
 * useMy, where the reply about the org is joined by the staff record and the number of unread
 * messages. Flags in that reply decide which rows exist and where the campus row leads. If the
 * first load fails, a short second list keeps the settings and the switch to another org within
 * reach.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Bell from 'lucide-react-native/icons/bell';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import Headset from 'lucide-react-native/icons/headset';
import LifeBuoy from 'lucide-react-native/icons/life-buoy';
import School from 'lucide-react-native/icons/school';
import Settings from 'lucide-react-native/icons/settings';
import UsersRound from 'lucide-react-native/icons/users-round';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LocalizedString } from '../../app/LocalizationUtils';
import { openWechatService } from '../../app/NativeUtils/device';
import { pushPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { UNDER_TAB_BAR } from '../../common/CommonUtils/isLiquidClass';
import { Badge } from '../../common/controls/Badge';
import { ListRow } from '../../common/controls/ListRow';
import { Mist } from '../../common/controls/Mist';
import { Rows } from '../../common/controls/Rows';
import { Loaded } from '../../common/load/Loaded';
import { Count } from '../Count';
import { TabScroll } from '../TabScroll';
import { Profile } from './Profile';
import { useMy } from './useMy';

/** The home tab about the user and their place in the org. */
export default function My() {
  // The top inset sizes an empty view above the content, because without a header nothing else
  // keeps the profile clear of the status bar. A bottom inset of 0 is replaced by 40.
  const { top, bottom } = useSafeAreaInsets();
  // The unread count is taken out before the rest goes to Loaded. It starts at 0 and changes on
  // its own, so a slow count does not hold the tab back.
  const { unread, ...loaded } = useMy();
  // One flag, can_manage_org_setting, gives the campus row its label, its arrow and its target,
  // and these have to change together. The double negation before the id of authorized_application
  // matters, since a bare 0 would be rendered as text outside a Text, which React Native does not
  // allow. The second list needs an error and no data: when a later load fails, the old data is
  // still there with its own settings row, which would otherwise show twice. That list stands
  // outside TabScroll and so adds the room under the tab bar itself.
  return (
    <Page hideHeader>
      <Mist />
      <View style={{ height: top }} />
      <Loaded {...loaded}>
        {({ org, staff, ...my }) => (
          <TabScroll end={bottom || 40}>
            <Profile name={staff.name} avatar_uri={staff.avatar_uri} roles={org.roles_name} />
            <Rows>
              <ListRow
                icon={School}
                name={org.name}
                heavy
                value={my.can_manage_org_setting && LocalizedString('管理')}
                hideArrow={!my.can_manage_org_setting}
                onPress={() =>
                  pushPage(my.can_manage_org_setting ? 'lead_org_manager' : 'org_info')
                }
              />
              {my.can_manage_staff && (
                <ListRow
                  icon={UsersRound}
                  title={LocalizedString('员工')}
                  value={<Count count={my.staff_count} unit="名" />}
                  onPress={() =>
                    pushPage('staff_browser', { dest_org_id: org.id, title: org.name })
                  }
                />
              )}
            </Rows>
            <Rows>
              <ListRow
                icon={Bell}
                title={LocalizedString('消息')}
                right={<Badge count={unread} />}
                onPress={() => pushPage('messages')}
              />
              {org.show_teacher_aval_time && (
                <ListRow
                  icon={CalendarClock}
                  title={LocalizedString('我的可约时间')}
                  onPress={() =>
                    pushPage('teacher_available_time_list', {
                      org_id: org.id,
                      child_org_id: org.id,
                      teacher_id: staff.user_id,
                      teacher_name: staff.name,
                    })
                  }
                />
              )}
            </Rows>
            <Rows>
              <ListRow
                icon={Headset}
                title={LocalizedString('专属客服')}
                onPress={() => openWechatService()}
              />
              <SettingRow />
              {!!my.authorized_application?.id && (
                <ListRow
                  icon={LifeBuoy}
                  title="售后协助"
                  onPress={() =>
                    pushPage('authorized_application', {
                      authorized_application_id: my.authorized_application?.id,
                    })
                  }
                />
              )}
            </Rows>
          </TabScroll>
        )}
      </Loaded>
      {!loaded.data && loaded.error && (
        <View style={{ paddingBottom: (bottom || 40) + UNDER_TAB_BAR }}>
          <Rows>
            <SettingRow />
            <ListRow
              icon={ArrowLeftRight}
              title={LocalizedString('切换机构')}
              onPress={() => pushPage('select_org_list', { is_change: true })}
            />
          </Rows>
        </View>
      )}
    </Page>
  );
}

/** Also there without the org: whoever has lost their place in it must find the way out. */
const SettingRow = () => (
  <ListRow icon={Settings} title={LocalizedString('设置')} onPress={() => pushPage('setting')} />
);
