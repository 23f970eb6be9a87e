import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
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
export const Section = ({ children, ...top }: Props) => (
  <View>
    <SectionTitle {...top} />
    <Rows>{children}</Rows>
  </View>
);

/** Alone, it stands over the rows of a list. */
export const SectionTitle = ({ title, right }: Omit<Props, 'children'>) => (
  <View style={styles.top}>
    <Text style={[text.name, styles.title]} role="heading">
      {LocalizedString(title)}
    </Text>
    {right}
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
