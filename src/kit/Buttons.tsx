/*
 * Lays out the kinds of button in one card, singly and in pairs, each with a toast of its own
 * title as its press. The disabled one has a handler too, so a toast from it would show that
 * disabling has failed.
 */
import { StyleSheet, View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { Button } from '../common/controls/Button';
import { Card } from '../common/controls/Card';
import { SideBySide } from '../common/controls/SideBySide';

export const Buttons = () => (
  <Card>
    <View style={styles.buttons}>
      <Button title="确定" onPress={() => toast('确定')} />
      <Button title="立即收款" figure="¥1926.35" onPress={() => toast('立即收款')} />
      <SideBySide>
        <Button kind="secondary" title="重置" onPress={() => toast('重置')} />
        <Button kind="quiet" title="取消" onPress={() => toast('取消')} />
      </SideBySide>
      <SideBySide>
        <Button title="提交" disabled onPress={() => toast('提交')} />
        <Button kind="delete" title="删除" onPress={() => toast('删除')} />
      </SideBySide>
    </View>
  </Card>
);

/**
 * This spaces the two single buttons and the two pairs; the space within a pair is left to
 * SideBySide.
 */
const styles = StyleSheet.create({ buttons: { gap: 12 } });
