/*
 * Shows a support request and lets the user agree to it or refuse it. The request is loaded by its
 * id, and its result alone decides which buttons there are: both while it is open, and afterwards
 * only the chosen one, disabled and with a title in the past tense. A decision goes to the server
 * first, then into the loaded data, and is then confirmed by loading again.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Button } from '../../common/controls/Button';
import { Scroll } from '../../common/form/Scroll';
import { useLoad } from '../../common/load/useLoad';
import {
  type Decision,
  getAuthorizedApplication,
  requestDealAuthorizedApplication,
} from '../OrgApi/support';

/** Somebody of the support team asks to read the org's data, and the user decides. */
export default function AuthorizedApplication({ authorized_application_id = 0 }) {
  // Without an id in the page's params the request is asked for with 0.
  const { data, error, change, reload } = useLoad((loading) =>
    getAuthorizedApplication({ authorized_application_id }, loading),
  );
  // Empty until the request has arrived, and also when the reply has none, so the fields below are
  // undefined and their texts are left out.
  const { support_user, period_of_validity, result } = data?.authorized_application ?? {};

  // The order matters: if the server turns the decision down, the await throws and the buttons
  // stay as they were.
  async function decide(result: Decision) {
    await requestDealAuthorizedApplication({ authorized_application_id, result });
    // Only the result is replaced. The name, the number and the period stay on the screen, and the
    // buttons needn't wait for the reload.
    change(({ authorized_application }) => ({
      authorized_application: { ...authorized_application, result },
    }));
    // From here the server's own view of the request replaces the result that was filled in above.
    reload();
  }

  return (
    <Page>
      <Scroll>
        <View style={styles.content}>
          <Text style={[text.name, styles.centred]}>Tovrel售后成员访问您机构的数据</Text>
          <Text style={[text.body, styles.note]}>
            授权后，他可查看机构所有数据，以协助您解决遇到的问题。但无修改权限
          </Text>
          <Avatar size={60} />
          <View style={styles.person}>
            {!!support_user?.name && <Text style={text.name}>{support_user.name}</Text>}
            {!!support_user?.mobile && <Text style={text.small}>{support_user.mobile}</Text>}
          </View>
          {(data || error) && (
            <View style={styles.buttons}>
              {result !== 'refused' && (
                <Button
                  title={result === 'agreed' ? '已授权' : '授权访问'}
                  disabled={result === 'agreed'}
                  onPress={() => decide('agreed')}
                />
              )}
              {result !== 'agreed' && (
                <Button
                  kind="secondary"
                  title={result === 'refused' ? '已拒绝' : '拒绝授权'}
                  disabled={result === 'refused'}
                  onPress={() => decide('refused')}
                />
              )}
            </View>
          )}
          {!!period_of_validity && (
            <Text style={[text.small, styles.centred]}>
              {`授权时长${period_of_validity}分钟，到期失效无权访问机构数据`}
            </Text>
          )}
        </View>
      </Scroll>
    </Page>
  );
}

/**
 * The person's box has a minimum height, so the buttons don't jump by that much when the name and
 * number arrive.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: space.text, paddingTop: 24, alignItems: 'center' },
  centred: { textAlign: 'center' },
  note: { marginTop: 8, marginBottom: 32, textAlign: 'center', color: color.ink2 },
  person: { minHeight: 42, marginTop: 12, marginBottom: 32, alignItems: 'center' },
  buttons: { alignSelf: 'stretch', gap: 12, marginBottom: 16 },
});
