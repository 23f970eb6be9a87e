import type { LucideIcon } from 'lucide-react-native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text as type } from './look';
import { Text } from './Text';

interface Props {
  icon: LucideIcon;
  text?: string;
  children?: ReactNode;
}

/** The picture of an empty list or a failed page, with what is said under it. */
export function Picture({ icon: Icon, text, children }: Props) {
  return (
    <View style={styles.box}>
      <View style={styles.disc}>
        <Icon size={56} strokeWidth={1.2} color={color.mute} />
        <View style={styles.dot} />
      </View>
      {!!text && <Text style={[type.body, styles.text]}>{text}</Text>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', paddingVertical: 30, gap: 12 },
  disc: {
    width: 96,
    height: 96,
    margin: 17,
    borderRadius: 48,
    backgroundColor: color.mist,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: '#CFE1FF',
  },
  text: { textAlign: 'center', color: color.ink2 },
});
