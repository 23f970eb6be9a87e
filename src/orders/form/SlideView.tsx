import { type ReactNode, useRef, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { Glide } from '../../app/Glide';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';

interface Props {
  onRemove: () => void;
  /** `isClosed` is asked before a tap does anything: on an open card, it only closes it. */
  children: (isClosed: () => boolean) => ReactNode;
}

/** How far a swipe uncovers the button. */
const REVEAL = 50;

/** A card that is swiped to the left to be deleted. */
export function SlideView({ onRemove, children }: Props) {
  const [isOpen, setOpen] = useState(false);
  /** How far the finger has come. */
  const [dx, setDx] = useState(0);
  const offsetAt = (way: number) => Math.min(REVEAL, Math.max(0, (isOpen ? REVEAL : 0) - way));
  const offset = offsetAt(dx);

  /** A mouse that is let go presses what lies under it. */
  const isLettingGo = useRef(false);
  const letGo = useStable((way: number) => {
    isLettingGo.current = true;
    setTimeout(() => {
      isLettingGo.current = false;
    });
    setOpen(offsetAt(way) > REVEAL / 2 && !(isOpen && way < 0)); // the same swipe again closes it
    setDx(0);
  });
  const [finger] = useState(() => {
    /** How far it had come when it was taken for a swipe: from there it is counted anew. */
    let before = 0;
    return PanResponder.create({
      onMoveShouldSetPanResponder(_, { dx, dy }) {
        before = dx;
        return Math.abs(dx) > Math.max(4, Math.abs(dy));
      },
      onPanResponderMove: (_, { dx }) => setDx(before + dx),
      onPanResponderRelease: (_, { dx }) => letGo(before + dx),
      onPanResponderTerminate: (_, { dx }) => letGo(before + dx),
    });
  });
  const isClosed = () => {
    if (isLettingGo.current) return false;
    setOpen(false);
    return !isOpen;
  };

  return (
    <View style={styles.card} {...finger.panHandlers}>
      {offset > 0 && (
        <CustomButton style={styles.remove} onPress={onRemove}>
          <Text style={styles.removeText}>{LocalizedString('删除')}</Text>
        </CustomButton>
      )}
      <Glide across from={0} to={-offset} ms={dx ? 0 : 100} style={styles.content}>
        {children(isClosed)}
      </Glide>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...layout.card,
    overflow: 'hidden',
    userSelect: 'none', // a mouse drawn across a text would select it
    ...({ touchAction: 'pan-y' } as object),
  },
  content: { backgroundColor: color.card },
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: REVEAL,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.red,
  },
  removeText: { ...text.bodyName, color: color.card },
});
