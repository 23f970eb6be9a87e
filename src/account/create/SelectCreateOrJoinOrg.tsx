/*
 * Offers somebody without an org two ways on, founding one or looking for an existing one, and
 * keeps logging out and closing the account within reach at the bottom. The cards only navigate;
 * the forms and lists behind them do the work.
 */
import { useNavigation } from '@react-navigation/native';
import Building2 from 'lucide-react-native/icons/building-2';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { StyleSheet, View } from 'react-native';
import { jumpPage } from '../../app/navigation';
import { ListBottom } from '../../common/list/ListBottom';
import { LogOutLink } from '../LogOutLink';
import { LogOffLink } from '../logOff/LogOffLink';
import { FoundingPage } from './FoundingPage';
import { useAddedMeanwhile } from './useAddedMeanwhile';
import { WayCard } from './WayCard';

/** Where somebody begins who belongs to no org yet. */
export default function SelectCreateOrJoinOrg({ is_hide_back }: { is_hide_back?: boolean }) {
  const navigation = useNavigation();
  // Whoever is being added by a principal has nothing to tap here: on return to the app this looks
  // for a new org and leads into it.
  useAddedMeanwhile();

  // The back button can be hidden for a user who has no earlier page to return to, which leaves
  // the cards and the links below as the ways out.
  return (
    <FoundingPage
      title="创建或加入新机构"
      hideBack={is_hide_back}
      below={
        <View style={styles.links}>
          <LogOutLink />
          <LogOffLink />
          <ListBottom />
        </View>
      }
    >
      <WayCard
        icon={Building2}
        title="创建新机构"
        note="创建后，您即是机构校长"
        onPress={() => jumpPage(navigation, 'create_org')}
      />
      <WayCard
        icon={UserRoundPlus}
        title="加入已有机构"
        note="如果校长已创建机构，则让校长将您加入员工中，您即可登录此机构"
        onPress={() => jumpPage(navigation, 'select_org_list')}
      />
    </FoundingPage>
  );
}

const styles = StyleSheet.create({ links: { alignItems: 'center' } });
