import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { MaybeButton } from '../../common/controls/MaybeButton';

interface Props {
  title: ReactNode;
  /** What the title leads to, and the way there. */
  leads: ReactNode;
  onPress?: () => void;
  children?: ReactNode;
}

/** The first of some `Rows`: a title that leads on, and what is under it in short. */
export const Block = ({ title, leads, onPress, children }: Props) => (
  <View>
    <MaybeButton style={styles.top} onPress={onPress}>
      <Text style={[text.name, styles.title]}>{title}</Text>
      {onPress && (
        <>
          <Text style={styles.leads}>{leads}</Text>
          <Arrow />
        </>
      )}
    </MaybeButton>
    {children}
    <View style={styles.hairline} />
  </View>
);

const styles = StyleSheet.create({
  top: {
    height: 56,
    paddingHorizontal: space.inside,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
  },
  title: { flex: 1 },
  leads: { ...text.body, color: color.ink2 },
  hairline: { ...layout.underRow, left: space.inside, right: space.inside },
});
