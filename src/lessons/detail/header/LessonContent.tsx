import { useNavigation } from '@react-navigation/native';
import BookOpenText from 'lucide-react-native/icons/book-open-text';
import History from 'lucide-react-native/icons/history';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { IconButton } from '../../../app/IconButton';
import { color, icon, radius, text } from '../../../app/look';
import { jumpPage } from '../../../app/navigation';
import { notBuilt } from '../../../app/notBuilt';
import { Text } from '../../../app/Text';
import type { Lesson } from '../../Lesson';

/** What the lesson teaches, or the way to write it down. */
export function LessonContent({ lesson: { id, type, topic } }: { lesson: Lesson }) {
  const navigation = useNavigation();
  const Icon = topic ? BookOpenText : SquarePen;
  const page = topic ? 'lesson_content_detail' : 'edit_lesson_content';
  return (
    <View style={[styles.line, !topic && styles.apart]}>
      <CustomButton
        style={[styles.content, !topic && styles.unset]}
        hideShadowView={!!topic}
        onPress={() => jumpPage(navigation, page, { lesson_id: id })}
      >
        <Icon {...icon.small} size={18} strokeWidth={2} color={color.blue} />
        <Text style={styles.topic} numberOfLines={1}>
          {topic || '设置课节名与上课内容'}
        </Text>
      </CustomButton>
      {type === 'normal' && (
        <View style={styles.recent}>
          <IconButton icon={History} label="最近上课内容" look={recentLook} onPress={notBuilt} />
        </View>
      )}
    </View>
  );
}

const recentLook = { ...icon.small, strokeWidth: 1.8, color: color.ink2 };

const styles = StyleSheet.create({
  line: { height: 44, marginTop: 10, flexDirection: 'row', alignItems: 'center' },
  apart: { marginBottom: 8 },
  content: { flex: 1, height: 36, gap: 8, flexDirection: 'row', alignItems: 'center' },
  unset: { paddingHorizontal: 12, borderRadius: radius.card, backgroundColor: `${color.blue}0F` },
  topic: { ...text.tabName, flex: 1, color: color.blue },
  recent: { marginRight: -12 },
});
