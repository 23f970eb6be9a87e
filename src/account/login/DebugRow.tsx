/*
 * Lets a tester switch the server environment or pick a test account. An environment is stored as
 * a name with its two URLs, and the shell is told afterwards; an account is only handed to the
 * parent, which fills in the login.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { changeEnvNoti } from '../../app/NativeUtils/device';
import { getLocalCache, setLocalCache } from '../../app/NativeUtils/store';
import { choose } from '../../common/choose';
import { ActionChip } from '../../common/controls/ActionChip';
import { settings } from '../../settings';

export type TestAccount = (typeof settings.testAccounts)[number];
type Environment = keyof typeof settings.environments;

/**
 * The position in this list links a picked label back to its environment.
 */
const environments = Object.keys(settings.environments) as Environment[];

/**
 * The three values are stored before the shell is notified, so that it finds them complete.
 */
function enter(name: Environment) {
  const { api_url, h5_url } = settings.environments[name];
  setLocalCache('env_value', name);
  setLocalCache('api_url', api_url);
  setLocalCache('h5_url', h5_url);
  changeEnvNoti();
}

async function changeEnv() {
  const stored = getLocalCache('env_value');
  // A stored name that no longer exists in the settings falls back to `www` for the mark.
  const current = environments.find((name) => name === stored) ?? 'www';
  const names = environments.map((name) => (name === current ? `${name} == YES` : name));
  // The answer is an index into the unmarked names, so the added `== YES` never gets stored. An
  // index outside the list gives undefined, and nothing changes.
  const chosen = environments[await choose(names)];
  if (chosen) enter(chosen);
}

/** What a debug build adds to the login: other servers, and accounts to try them with. */
export function DebugRow({ onAccount }: { onAccount: (account: TestAccount) => void }) {
  // Only a missing environment is filled with `dev`; a choice made earlier survives the next
  // mount.
  useEffect(() => {
    if (!getLocalCache('env_value')) enter('dev');
  }, []);

  async function changeAccount() {
    const { testAccounts } = settings;
    const chosen = testAccounts[await choose(testAccounts.map(({ name }) => name))];
    if (chosen) onAccount(chosen);
  }
  return (
    <View style={styles.row}>
      <ActionChip title="测试账号" onPress={changeAccount} />
      <ActionChip title="环境切换" onPress={changeEnv} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginRight: 12 },
});
