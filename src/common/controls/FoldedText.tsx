/*
 * Shows a text cut to some lines and offers a toggle only if something is cut. To find out, it
 * lays the text out twice, once as seen and once whole but invisible, and compares the heights.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text as type } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  text: string;
  /** As many as show while it is folded. */
  maxLines?: number;
}

/** A text that a tap unfolds, if it is longer than some lines. */
export function FoldedText({ text, maxLines = 5 }: Props) {
  const [isOpen, setOpen] = useState(false);
  const [whole, setWhole] = useState(0);
  // Measured only while folded. If the open height were stored too, it would equal `whole` and the
  // toggle to fold again would vanish. The 1 added in the comparison absorbs rounding.
  const [folded, setFolded] = useState(0);
  return (
    <View>
      <Text
        style={type.body}
        numberOfLines={isOpen ? undefined : maxLines}
        onLayout={({ nativeEvent }) => !isOpen && setFolded(nativeEvent.layout.height)}
      >
        {text}
      </Text>
      <View style={styles.measure} pointerEvents="none" aria-hidden>
        <Text style={type.body} onLayout={({ nativeEvent }) => setWhole(nativeEvent.layout.height)}>
          {text}
        </Text>
      </View>
      {whole > folded + 1 && (
        <Text style={styles.toggle} onPress={() => setOpen(!isOpen)}>
          {isOpen ? '收起' : '更多'}
        </Text>
      )}
    </View>
  );
}

/**
 * Absolute, so the copy takes no room, and held at both sides so that it breaks its lines at the
 * same width.
 */
const styles = StyleSheet.create({
  measure: { position: 'absolute', left: 0, right: 0, opacity: 0 },
  toggle: { ...type.body, alignSelf: 'flex-start', paddingVertical: 4, color: color.blue },
});
