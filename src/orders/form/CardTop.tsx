import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';

interface Props {
  name: string;
  children?: ReactNode;
  /** Left out where the whole card is the button. */
  onEdit?: () => void;
}

/** The first line of something ordered: its name, and the way to change it. */
export const CardTop = ({ name, children, onEdit }: Props) => (
  <View style={styles.top}>
    <Text style={[text.name, styles.name]} numberOfLines={1}>
      {name}
    </Text>
    {children}
    <View style={styles.edit}>
      <Text style={styles.editText} {...(onEdit && { onPress: onEdit })}>
        {LocalizedString('修改')}
      </Text>
      <Arrow />
    </View>
  </View>
);

const styles = StyleSheet.create({
  top: { marginBottom: 8, gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  edit: {
    flexGrow: 1,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  editText: { ...text.body, color: color.ink2 },
});
