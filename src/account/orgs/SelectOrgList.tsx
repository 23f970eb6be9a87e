/*
 * Loads the user's orgs, turns them into cards and hands a pressed one to `useEnterOrg`, which
 * asks, checks and switches. One list serves three outcomes: rows when there are orgs, an error
 * with a retry when loading failed, and a hint when the user belongs to none. The link for logging
 * out sits below all three, so a user without a usable org is not stuck here.
 */
import { useNavigation } from '@react-navigation/native';
import Building2 from 'lucide-react-native/icons/building-2';
import { useCallback, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { layout, space, text } from '../../app/look';
import { deleteLocalLoginData } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { useAppWindow } from '../../app/WindowParams';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { List } from '../../common/list/List';
import { ListBottom } from '../../common/list/ListBottom';
import type { RowProps } from '../../common/list/ListProps';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { useLoad } from '../../common/load/useLoad';
import { requestOrgList } from '../../org/OrgApi/orgs';
import { LogOutLink } from '../LogOutLink';
import { OrgRow } from './OrgRow';
import { type OrgLine, orgCards } from './orgCards';
import { useEnterOrg } from './useEnterOrg';

interface Props {
  /** The user works in an org and wants another one. */
  is_change?: boolean;
  /**
   * Set where the app begins with this page and there is nothing to go back to.
   */
  is_hide_back?: boolean;
}

/** All orgs that the user belongs to. Whichever they choose becomes the one they work in. */
export default function SelectOrgList({ is_change = false, is_hide_back }: Props) {
  const navigation = useNavigation();
  const { is_debug } = useAppWindow();
  const { height } = useWindowDimensions();
  const { data, error, reload, refreshing, pull } = useLoad(requestOrgList);
  // `orgCards` takes missing data as an empty list. Before the first answer and after a failed
  // first load there are thus no cards, and no heading either.
  const cards = useMemo(() => orgCards(data), [data]);

  const enter = useEnterOrg(is_change);
  // Its identity changes only when `enter` does. React takes a new function for a new component
  // type, and would remount rows drawn with it.
  const Row = useCallback((row: RowProps<OrgLine>) => <OrgRow {...row} onEnter={enter} />, [enter]);

  // The page stays blank until there is data or an error, so the hint about having no org can't
  // flash up during loading. The create button needs data too, since only the answer tells whether
  // it is hidden. In a debug window the link for logging out gets its own action, which deletes
  // the local login data.
  return (
    <Page
      hideBack={is_hide_back}
      right={
        data &&
        !data.hidden_create_org && (
          <HeaderButton title="创建机构" plain onPress={() => jumpPage(navigation, 'create_org')} />
        )
      }
    >
      {(data || error) && (
        <List
          sections={cards}
          id={({ org }) => org.id}
          row={Row}
          top={cards.length ? <Heading /> : undefined}
          empty={
            <View style={[styles.empty, { minHeight: height - 200 }]}>
              {error ? <RequestErrorView error={error} onPress={() => reload()} /> : <NoOrg />}
            </View>
          }
          bottom={
            <View>
              <LogOutLink onPress={is_debug ? deleteLocalLoginData : undefined} />
              <ListBottom />
            </View>
          }
          refreshing={refreshing}
          onRefresh={pull}
        />
      )}
    </Page>
  );
}

const Heading = () => (
  <View style={layout.column}>
    <Text style={styles.heading} role="heading">
      {LocalizedString('选择您要管理的机构')}
    </Text>
  </View>
);

const NoOrg = () => (
  <Picture
    icon={Building2}
    text={'您还没有加入任何机构\n让机构负责人将您的手机号加入到员工列表中，即可进入机构'}
  />
);

const styles = StyleSheet.create({
  heading: {
    ...text.sheetTitle,
    paddingTop: 8,
    paddingBottom: 16,
    paddingHorizontal: space.text,
  },
  empty: { justifyContent: 'center' },
});
