import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Rows } from '../../common/controls/Rows';

interface Props {
  title: string;
  /** At the right of the title. */
  right?: ReactNode;
  children: ReactNode;
}

/** A part of a long page: its title on the ground, and its content on a card. */
export const Section = ({ title, right, children }: Props) => (
  <View>
    <View style={styles.top}>
      <Text style={[text.name, styles.title]} role="heading">
        {title}
      </Text>
      {right}
    </View>
    <Rows>{children}</Rows>
  </View>
);

const styles = StyleSheet.create({
  top: {
    height: 44,
    marginTop: -4,
    paddingHorizontal: space.text,
    flexDirection: 'row',
    alignItems: 'center',
  },
  title: { flex: 1 },
});
