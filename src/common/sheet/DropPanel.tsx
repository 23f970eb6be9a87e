import type { ReactNode } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Glide } from '../../app/Glide';
import { color, layout, radius } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { useOpened } from '../../app/useModal';

interface Props {
  /** Its upper edge in the window: the lower edge of the bar that opens it. */
  top: number;
  children: ReactNode;
}

/** Drops from under a bar of filters, over the list that they are for. */
export function DropPanel({ top, children }: Props) {
  const { leaving, close, gone } = useOpened();
  const { height } = useWindowDimensions();
  return (
    <ModalFrame clear leaving={leaving} onBack={close} onBeside={close}>
      <Glide
        fade
        from={0}
        to={leaving ? 0 : 1}
        ms={150}
        onEnd={() => leaving && gone()}
        style={[styles.room, { top }]}
      >
        <Pressable style={styles.veil} onPress={close} accessible={false} />
        <View style={[layout.column, styles.panel, { maxHeight: (height - top) * 0.9 }]}>
          {children}
        </View>
      </Glide>
    </ModalFrame>
  );
}

const styles = StyleSheet.create({
  room: { position: 'absolute', right: 0, bottom: 0, left: 0 },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: color.veil },
  panel: {
    borderBottomLeftRadius: radius.sheet,
    borderBottomRightRadius: radius.sheet,
    backgroundColor: color.card,
  },
});
