/*
 * Shows the user's current mobile and leads to the page that changes it, with the link for closing
 * the account below.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { getLocalUserMobile } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { ListBottom } from '../../common/list/ListBottom';
import { LogOffLink } from '../logOff/LogOffLink';
import { useFromShell } from '../useFromShell';

export default function ShowUserMobile() {
  const navigation = useNavigation();
  // This page stays underneath while the number is changed. Reading it through `useFromShell` is
  // what lets the new number appear on the way back; a value kept from the first render would be
  // outdated.
  const [mobile] = useFromShell(getLocalUserMobile);
  return (
    <Page>
      <Scroll>
        <Card>
          <Text style={text.small}>我当前手机号</Text>
          <Text style={styles.mobile}>{mobile}</Text>
          <Button title="更换手机号码" onPress={() => jumpPage(navigation, 'update_user_mobile')} />
        </Card>
      </Scroll>
      <LogOffLink />
      <ListBottom />
    </Page>
  );
}

const styles = StyleSheet.create({
  mobile: { ...text.figure, marginTop: 4, marginBottom: 24 },
});
