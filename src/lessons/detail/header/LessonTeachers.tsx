/*
 * Draws a lesson's teachers side by side in one labelled row, each with an avatar and a name, plus
 * marks for an assistant and for someone who has left. With no teachers it gives false, which
 * React draws as nothing, so a caller who wants a placeholder has to check the list itself.
 */
import { StyleSheet, View } from 'react-native';
import { color, fontMediumBold, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { ClassTeacher } from '../../../classes/ClassTeacher';
import { Avatar } from '../../../common/controls/Avatar';
import { HeaderRow } from './HeaderRow';

export const LessonTeachers = ({ teachers = [] }: { teachers?: ClassTeacher[] }) =>
  teachers.length > 0 && (
    <HeaderRow label="老师">
      {teachers.map(({ id, name, avatar_uri, teacher_type, resign }) => (
        <View key={`${teacher_type} ${id}`} style={styles.teacher}>
          <Avatar size={30} uri={avatar_uri} />
          <View>
            <View style={styles.line}>
              <Text style={styles.name} numberOfLines={1}>
                {name}
              </Text>
              {resign && <Text style={styles.gone}>(已离职)</Text>}
            </View>
            {teacher_type === 'assistant' && <Text style={styles.assistant}>助教</Text>}
          </View>
        </View>
      ))}
    </HeaderRow>
  );

/**
 * A name is cut at a width of 81, so a long one does not push the other teachers away. The share
 * card fixes its teachers' height at the same 46 as `minHeight` here; change them together.
 */
const styles = StyleSheet.create({
  teacher: { minHeight: 46, marginRight: 20, gap: 8, flexDirection: 'row', alignItems: 'center' },
  line: { flexDirection: 'row' },
  name: { ...text.body, maxWidth: 81 },
  gone: { ...text.body, color: color.mute },
  assistant: { ...text.tabBar, ...fontMediumBold(), color: color.orange },
});
