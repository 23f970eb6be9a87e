import { useState } from 'react';
import type { AlertButton, AlertOptions } from 'react-native';
import { Pressable, StyleSheet, Text, View } from 'react-native-web';
import { openApart } from './apart';
import { Modal } from './Modal';
import { NativeModules } from './NativeModules';

const isAndroid = () => NativeModules.nativePublicModule?.getSystem() === 'android';

/** The system's own dialog. It lies over all windows. */
export const Alert = {
  alert(
    title?: string | null,
    message?: string | null,
    buttons: AlertButton[] = [],
    options: AlertOptions = {},
  ) {
    const shown = isAndroid() ? buttons.slice(0, 3) : buttons;
    openApart((close) => (
      <AlertDialog
        title={title}
        message={message}
        buttons={shown.length ? shown : [{ text: '确定' }]}
        options={options}
        onGone={close}
      />
    ));
  },
};

interface Props {
  title?: string | null;
  message?: string | null;
  buttons: AlertButton[];
  options: AlertOptions;
  onGone: () => void;
}

function AlertDialog({ title, message, buttons, options, onGone }: Props) {
  const [visible, setVisible] = useState(true);
  const press = ({ onPress }: AlertButton) => {
    setVisible(false);
    onPress?.();
  };
  const dismiss = () => {
    setVisible(false);
    options.onDismiss?.();
  };
  /** The back button and Escape say no, where a button does. */
  const goBack = () => {
    const no = buttons.find(({ style }) => style === 'cancel');
    if (options.cancelable) dismiss();
    else if (no) press(no);
  };

  return (
    <Modal
      transparent
      animationType="fade"
      visible={visible}
      onRequestClose={goBack}
      onDismiss={onGone}
    >
      <View style={styles.veil}>
        {options.cancelable && (
          <Pressable style={StyleSheet.absoluteFill} tabIndex={-1} onPress={dismiss} />
        )}
        <View style={styles.box}>
          <View style={styles.words}>
            {!!title && <Text style={styles.title}>{title}</Text>}
            {!!message && <Text style={styles.message}>{message}</Text>}
          </View>
          <View style={buttons.length === 2 && styles.pair}>
            {buttons.map((button, index) => (
              <Pressable
                // biome-ignore lint/suspicious/noArrayIndexKey: the buttons never change
                key={index}
                role="button"
                style={[styles.button, buttons.length === 2 && styles.half]}
                onPress={() => press(button)}
              >
                <Text style={[styles.label, button.style && styles[button.style]]}>
                  {button.text}
                </Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const LINE = { borderStyle: 'solid', borderColor: '#E5E5E5', borderWidth: 0 } as const;

const styles = StyleSheet.create({
  veil: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000033',
  },
  box: { width: 280, borderRadius: 12, overflow: 'hidden', backgroundColor: 'white' },
  words: { paddingHorizontal: 20, paddingVertical: 24, gap: 8 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: '#222222', textAlign: 'center' },
  message: { fontSize: 14, lineHeight: 20, color: '#666666', textAlign: 'center' },
  pair: { flexDirection: 'row' },
  button: {
    ...LINE,
    height: 48,
    borderTopWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  half: { flex: 1, marginLeft: -1, borderLeftWidth: 1 },
  label: { fontSize: 16, color: '#0D73FC' },
  default: { fontWeight: '600' },
  cancel: { color: '#222222' },
  destructive: { color: '#FF5656' },
});
