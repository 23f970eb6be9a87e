/*
 * Loads the user's orgs, counts them, and offers the deletion only when the count is zero. The
 * page body is rendered from the loaded list, so there is no button to press before the count is
 * known. Pressing it asks for confirmation, and only a yes reaches the request that deletes the
 * account.
 */
import { StyleSheet, View } from 'react-native';
import { color, radius, space, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { requestOrgList } from '../../org/OrgApi/orgs';
import type { OrgEntry } from '../../org/OrgEntry';
import { logOff } from '../AccountApi';

/** With all that is under them. */
const countOrgs = (orgs: OrgEntry[] = []): number =>
  orgs.reduce((count, { children }) => count + 1 + countOrgs(children), 0);

/** Deletes the user's account. Whoever still belongs to an org has to leave it first. */
export default function LogOff() {
  // Passed as it is, so both the orgs and the groups of the reply arrive in the render function
  // below.
  const orgList = useLoad(requestOrgList, { again: false });

  const confirm = useSubmit(async () => {
    // Anything but a yes ends here, before the request. The question is marked destructive because
    // the deletion can't be undone.
    if (!(await ask('确认注销当前账号？注销后所有数据均无法找回', { destructive: true }))) return;
    await logOff();
  });

  return (
    <Page>
      <Loaded {...orgList}>
        {({ orgs, orgs_in_group }) => {
          // Counts entries at every depth, in both lists. An org with two children counts 3, and a
          // lone entry among the groups adds 1, so the text speaks of 4. A list that is undefined
          // counts as 0 and also ends the recursion.
          const count = countOrgs(orgs) + countOrgs(orgs_in_group);
          return (
            <Scroll>
              <Card>
                <Text style={text.title} role="heading">
                  申请注销Tovrel账号
                </Text>
                <Text style={styles.warning}>
                  注销后，将无法使用此手机号登录机构,注销后数据无法恢复，请谨慎处理。
                </Text>
                {count > 0 && (
                  <Text style={styles.forbidden}>
                    您当前已加入{count}个机构，请退出或解散机构后，再注销账号。
                  </Text>
                )}
              </Card>
              <View style={styles.button}>
                <Button title="申请注销" kind="delete" disabled={count > 0} onPress={confirm} />
              </View>
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * The warning and the notice spread a shared text look first, so the properties after it win.
 */
const styles = StyleSheet.create({
  warning: { ...text.name, marginTop: 8 },
  forbidden: {
    ...text.body,
    marginTop: 16,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: radius.picture,
    color: color.absent,
    backgroundColor: color.absentTint,
  },
  button: { paddingHorizontal: space.card, paddingTop: 12 },
});
