/*
 * Offers up to two ways from the lesson's header to its content. The main button opens the content
 * if there is a topic, or the editor if there is none, and a reader who may not write gets no
 * button to the editor. For normal lessons a second button opens the sheet of recent lessons, and
 * the lesson picked there is opened in the same content page.
 */
import { useNavigation } from '@react-navigation/native';
import BookOpenText from 'lucide-react-native/icons/book-open-text';
import History from 'lucide-react-native/icons/history';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { StyleSheet, View } from 'react-native';
import type { ReadOnly } from '../../../app/api';
import { CustomButton } from '../../../app/CustomButton';
import { IconButton } from '../../../app/IconButton';
import { color, icon, radius, text } from '../../../app/look';
import { jumpPage } from '../../../app/navigation';
import { Text } from '../../../app/Text';
import { useModal } from '../../../app/useModal';
import type { Lesson } from '../../Lesson';
import { LessonRecentContentModal } from '../LessonRecentContentModal';

interface Props extends ReadOnly {
  lesson: Lesson;
}

/** What the lesson teaches, or the way to write it down. */
export function LessonContent({ lesson: { id, type, topic }, read_only }: Props) {
  const navigation = useNavigation();
  // The topic decides on the icon, the text, the styling and the page together; an empty topic
  // counts as none.
  const Icon = topic ? BookOpenText : SquarePen;
  const openModal = useModal();
  // The id is a parameter because the lesson to open may be another one, picked from the recent
  // ones.
  const open = (name: 'lesson_content_detail' | 'edit_lesson_content', lesson_id: number) =>
    jumpPage(navigation, name, { lesson_id });
  // Waits for the sheet to close. Closed without a pick it answers with no id, and the page stays
  // where it is.
  async function showRecent() {
    const lesson_id = await openModal(LessonRecentContentModal, { lesson_id: id });
    if (lesson_id) open('lesson_content_detail', lesson_id);
  }
  const page = topic ? 'lesson_content_detail' : 'edit_lesson_content';
  return (
    <View style={[styles.line, !topic && styles.apart]}>
      {(topic || !read_only) && (
        <CustomButton
          style={[styles.content, !topic && styles.unset]}
          hideShadowView={!!topic}
          onPress={() => open(page, id)}
        >
          <Icon {...icon.small} size={18} strokeWidth={2} color={color.blue} />
          <Text style={styles.topic} numberOfLines={1}>
            {topic || '设置课节名与上课内容'}
          </Text>
        </CustomButton>
      )}
      {type === 'normal' && (
        <View style={styles.recent}>
          <IconButton icon={History} label="最近上课内容" look={recentLook} onPress={showRecent} />
        </View>
      )}
    </View>
  );
}

/**
 * Made once, outside the component, so renders share the same object.
 */
const recentLook = { ...icon.small, strokeWidth: 1.8, color: color.ink2 };

/**
 * `0F` is added to the colour as its alpha: 15 of 255, about 6% blue. This works as long as
 * `color.blue` is written as six hex digits. The automatic left margin of `recent` keeps the
 * history button at the right edge even when the main button is missing.
 */
const styles = StyleSheet.create({
  line: { height: 44, marginTop: 10, flexDirection: 'row', alignItems: 'center' },
  apart: { marginBottom: 8 },
  content: { flex: 1, height: 36, gap: 8, flexDirection: 'row', alignItems: 'center' },
  unset: { paddingHorizontal: 12, borderRadius: radius.card, backgroundColor: `${color.blue}0F` },
  topic: { ...text.tabName, flex: 1, color: color.blue },
  recent: { marginLeft: 'auto', marginRight: -12 },
});
