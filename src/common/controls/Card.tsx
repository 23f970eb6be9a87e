import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from './Arrow';
import { MaybeButton } from './MaybeButton';

interface Props {
  title?: string;
  /** In place of a title: a name that somebody gave. */
  name?: string;
  /** Opens what the card sums up; an arrow says so. */
  onPress?: () => void;
  /** At the right of the title. */
  right?: ReactNode;
  children?: ReactNode;
}

/** The white surface that content stands on. Rows stand on `Rows`. */
export const Card = ({ title, name, onPress, right, children }: Props) => (
  <MaybeButton style={styles.card} onPress={onPress}>
    {!!(name || title) && (
      <View style={styles.top}>
        <Text style={[text.name, styles.title]}>{name || LocalizedString(title)}</Text>
        {right}
        {onPress && <Arrow />}
      </View>
    )}
    {children}
  </MaybeButton>
);

const styles = StyleSheet.create({
  card: { ...layout.card, paddingHorizontal: space.inside, paddingVertical: 16 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 12 },
  title: { flex: 1 },
});
