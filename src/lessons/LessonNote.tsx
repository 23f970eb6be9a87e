import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../app/look';
import { Text } from '../app/Text';

interface Props {
  icon: LucideIcon;
  text?: string;
  /** Is cut short before the others are. */
  yields?: boolean;
}

/** Who, what or where a lesson is, after an icon that says so. */
export const LessonNote = ({ icon: Icon, text, yields }: Props) =>
  !!text && (
    <View style={[styles.note, yields && styles.yielding]}>
      <Icon {...icon.note} />
      <Text style={styles.text} numberOfLines={1}>
        {text}
      </Text>
    </View>
  );

const styles = StyleSheet.create({
  note: { flexShrink: 1, gap: 4, flexDirection: 'row', alignItems: 'center' },
  yielding: { flexShrink: 9999, minWidth: 44 }, // with less, a hair of the others would go, too
  text: { ...text.caption, flexShrink: 1, lineHeight: 18, color: color.ink2 },
});
