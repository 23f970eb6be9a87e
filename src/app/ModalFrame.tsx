import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Modal, Pressable, StyleSheet, View } from 'react-native';
import { isTooSoon } from './front';
import { Glide } from './Glide';
import { color } from './look';
import { ModalLayer } from './ModalHost';
import { IS_IOS } from './NativeUtils/system';

interface Props {
  /** The screen behind it stays as bright as it is, as under a menu. */
  clear?: boolean;
  /** On its way out. */
  leaving: boolean;
  /** The system's back button. */
  onBack: () => void;
  /** A tap beside it. */
  onBeside?: () => void;
  /** Kept above the keyboard. */
  children: ReactNode;
}

/** Covers the window: for whatever draws a modal, such as a sheet, a dialog or the search. */
export const ModalFrame = ({ clear, leaving, onBack, onBeside, children }: Props) => (
  <Modal
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    onRequestClose={() => {
      if (!isTooSoon()) onBack();
    }}
  >
    <Glide fade from={0} to={leaving || clear ? 0 : 1} ms={150} style={styles.veil}>
      <Pressable style={styles.fill} onPress={() => onBeside?.()} accessible={false} />
    </Glide>
    <KeyboardAvoidingView
      style={styles.fill}
      behavior={IS_IOS ? 'padding' : 'height'}
      pointerEvents="box-none"
    >
      <View style={styles.fill} pointerEvents="box-none">
        {children}
      </View>
    </KeyboardAvoidingView>
    <ModalLayer leaving={leaving} />
  </Modal>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: color.veil },
});
