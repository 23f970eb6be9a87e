import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

export interface HeaderSideProps {
  /** What stands there at the end of the header. */
  end?: boolean;
  /** As wide as the other side, so that the title is centred, unless it holds more. */
  grows: boolean;
  children: ReactNode;
}

/** What stands beside a header's title, which gets the rest of the room. */
export function HeaderSide({ end, grows, children }: HeaderSideProps) {
  const [minWidth, setWidth] = useState(0);
  return (
    <View style={[styles.side, grows && styles.grows, end && styles.end, { minWidth }]}>
      <View style={styles.held} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  side: { flexBasis: 0, flexDirection: 'row', pointerEvents: 'box-none' },
  grows: { flexGrow: 1 },
  end: { justifyContent: 'flex-end' },
  held: { flexDirection: 'row', alignItems: 'center' },
});
