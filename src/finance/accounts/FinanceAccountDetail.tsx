/*
 * Shows one account and offers the actions that the server's reply permits: `top_menu` governs the
 * header menu, `menu` the buttons below the card. Stopping, resuming and deleting each ask for
 * confirmation before sending anything. A change of status reloads the account in place, deleting
 * leaves the screen, and editing passes a freshly loaded account on to the form.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, space, text } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { InfoLine } from '../../common/controls/InfoLine';
import { Tag } from '../../common/controls/Tag';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  requestDeleteOrgAccount,
  requestOrgAccountDetail,
  requestUpdateOrgAccountStatus,
} from '../../org/OrgApi/accounts';

/** An account, with what the school lets its staff do to it. */
export default function FinanceAccountDetail({ account_id }: { account_id: number }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  // The id is fixed by the closure, so the first load and each reload ask for the same account.
  const load = useLoad((loading) => requestOrgAccountDetail({ account_id }, loading), {
    of: 'account',
  });
  // Empty until the account has loaded, which keeps the header button away until it is known what
  // is allowed.
  const { top_menu = [] } = load.data ?? {};

  // The argument is the state to go to, not the present one, and it also picks the question.
  // Declining sends nothing. The reload matters because the stamp, the grey text and the permitted
  // buttons all come from the reply.
  const setBlocked = useSubmit(async (blocked: boolean) => {
    const agreed = await ask(blocked ? '是否停用此账户？' : '是否重新启用此账户？');
    if (!agreed) return;
    await requestUpdateOrgAccountStatus({ account_id, blocked });
    await load.reload();
  });
  // Goes back instead of reloading, since there is no account left to load after this.
  const remove = useSubmit(async () => {
    if (!(await ask('是否删除此账户？'))) return;
    await requestDeleteOrgAccount({ account_id });
    goBack();
  });
  // Deleting is offered only if the reply lists 'delete'. Choosing it leads on to remove, which
  // still asks before it sends.
  const openMenu = () => top_menu.includes('delete') && chooseAction({ 删除: remove });
  // The form fills its fields from the account it is given and later compares against it, so it
  // should start from the latest one. If none is obtained, the form is not opened.
  async function change() {
    const fresh = await load.latest();
    if (fresh) jumpPage(navigation, 'add_edit_finance_account', { account: fresh.account });
  }

  return (
    <Page
      right={top_menu.length > 0 && <IconButton icon={Ellipsis} label="更多" onPress={openMenu} />}
    >
      <Loaded {...load}>
        {({ account, menu = [] }) => {
          // The keys double as the titles on screen and as React keys, so they have to be unique,
          // and their order is the order of the lines. Facts without a value get no line.
          const facts = {
            账户名称: account.name,
            账户类型: account.format_account_type,
            账户号: account.account_number,
            账户主体: account.owner,
            备注: account.note,
          };
          // The keys have to match the words in the reply's menu. The order comes from this list:
          // a menu of ['change', 'block'] still shows 停用 before 修改.
          const actions = [
            { key: 'block', title: '停用', isRed: true, run: () => setBlocked(true) },
            { key: 'resume', title: '重新用启', isRed: true, run: () => setBlocked(false) },
            { key: 'change', title: '修改', run: change },
          ].filter(({ key }) => menu.includes(key));
          // With no permitted action the buttons give way to a sentence saying that the account
          // cannot be changed.
          return (
            <Scroll>
              <Card>
                {account.blocked && (
                  <View style={styles.stamp}>
                    <Tag title="已停用" tone="red" />
                  </View>
                )}
                {Object.entries(facts).map(
                  ([title, value]) =>
                    !!value && (
                      <InfoLine
                        key={title}
                        title={title}
                        value={
                          <Text style={[styles.value, account.blocked && styles.off]}>{value}</Text>
                        }
                      />
                    ),
                )}
              </Card>
              {actions.length ? (
                <View style={styles.buttons}>
                  {actions.map(({ key, title, isRed, run }) => (
                    <Button
                      key={key}
                      title={title}
                      kind={isRed ? 'delete' : 'secondary'}
                      onPress={run}
                    />
                  ))}
                </View>
              ) : (
                <Text style={styles.fixed}>Tovrel收银自动创建账户,您无法修改</Text>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * The stamp is positioned absolutely, so blocking an account does not shift the lines of the card.
 * `off` comes after `value` in the style array, so its grey wins for a blocked account.
 */
const styles = StyleSheet.create({
  stamp: { position: 'absolute', top: 16, right: space.inside },
  value: { ...text.body, flex: 1, paddingVertical: 4 },
  off: { color: color.mute },
  buttons: { padding: space.card, gap: 12 },
  fixed: { ...text.small, padding: space.inside, textAlign: 'center' },
});
