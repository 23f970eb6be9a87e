import type { LucideIcon } from 'lucide-react-native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from './LocalizationUtils';
import { color, icon, text as type } from './look';
import { Text } from './Text';

interface Props {
  icon: LucideIcon;
  text?: string;
  /** In place of a text, or under it. */
  children?: ReactNode;
}

/** The picture of an empty list or a failed page, with what is said under it. */
export const Picture = ({ icon: Icon, text, children }: Props) => (
  <View style={styles.box}>
    <View style={styles.disc}>
      <View style={styles.dot} />
      <Icon {...icon.picture} />
    </View>
    {!!text && <Text style={styles.text}>{LocalizedString(text)}</Text>}
    {children}
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', padding: 30 },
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
    right: 3,
    bottom: 3,
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: color.discs.blue,
  },
  text: { ...type.body, lineHeight: 22, marginTop: 4, textAlign: 'center', color: color.ink2 },
});
