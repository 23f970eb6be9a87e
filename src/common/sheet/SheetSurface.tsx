import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Glide } from '../../app/Glide';
import { color, radius } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { useOpened } from '../../app/useModal';

interface Props {
  /** Its highest share of the screen. */
  highest?: number;
  ground?: string;
  children: ReactNode;
}

const IN = IS_ANDROID ? 100 : 150;
const OUT = 200;
const BACK = 10;

/** The surface of a sheet: it slides up as high as its content, and follows when that changes. */
export function SheetSurface({ highest = 0.7, ground = color.card, children }: Props) {
  const { leaving, close, gone } = useOpened();
  const [out, setOut] = useState(OUT);
  const [height, setHeight] = useState(0);
  const screen = useWindowDimensions();
  /** A keyboard makes the screen lower, but not the sheet as long as it has room. */
  const [opened] = useState(screen.height);
  const [room, setRoom] = useState(screen.height);
  const { top, bottom } = useSafeAreaInsets();
  const side = Math.max(0, (screen.width - SHEET_WIDTH) / 2);
  const back = () => {
    setOut(BACK);
    close();
  };

  return (
    <ModalFrame leaving={leaving} onBack={back} onBeside={close}>
      <View
        style={[styles.room, { marginTop: top }]}
        pointerEvents="box-none"
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      >
        <Glide
          from={0}
          to={leaving ? 0 : -height}
          ms={leaving ? out : IN}
          onEnd={() => leaving && gone()}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[
            styles.sheet,
            { left: side, right: side, paddingBottom: bottom || 20, backgroundColor: ground },
            { maxHeight: highest < 1 ? Math.min(highest * opened, room) : '100%' },
          ]}
        >
          {children}
          <View style={[styles.below, { backgroundColor: ground }]} />
        </Glide>
      </View>
    </ModalFrame>
  );
}

export const SHEET_WIDTH = 640;

const styles = StyleSheet.create({
  room: { flex: 1 },
  sheet: {
    position: 'absolute',
    top: '100%', // under the screen, from where it is lifted by its own height
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
  /** Seen while the sheet gets lower. */
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 400 },
});
