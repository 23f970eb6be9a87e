import { delay } from 'es-toolkit/promise';
import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import type { Closable } from '../../app/useModal';
import { Button } from '../../common/controls/Button';
import { SideBySide } from '../../common/controls/SideBySide';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { AgreementText } from './AgreementText';

/** Asks for the agreement that was not ticked. Answers with true when it is given. */
export function AgreementSheet({ close }: Closable<boolean>) {
  const open = async (show: () => void) => {
    close();
    await delay(300); // an iPhone would show the page under the sheet
    show();
  };
  return (
    <CommonBottomSheet title="勾选协议">
      <View style={styles.content}>
        <AgreementText open={open} />
        <SideBySide>
          <Button title="取消" kind="secondary" onPress={() => close()} />
          <Button title="同意" testID="agree_btn" onPress={() => close(true)} />
        </SideBySide>
      </View>
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({ content: { paddingHorizontal: space.inside, gap: 24 } });
