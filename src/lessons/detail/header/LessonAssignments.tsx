/*
 * Draws the homework as small bordered boxes in one labelled row, each with a tag for its kind,
 * its title and its state. The text and colour of the state come with the data, while the kind is
 * worked out here by `kindOf`. A press opens the page of that one assignment.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { color, fontMediumBold, radius, text } from '../../../app/look';
import { jumpPage } from '../../../app/navigation';
import { Text } from '../../../app/Text';
import type { LessonAssignment } from '../../LessonApi/detail';
import { HeaderRow } from './HeaderRow';

/** The homework that was set in the lesson. */
export function LessonAssignments({ assignments = [] }: { assignments?: LessonAssignment[] }) {
  // Has to come before the early return, since React needs the same hooks to run on each render.
  const navigation = useNavigation();
  // Without homework the label is left out too, not just the boxes.
  if (!assignments.length) return null;
  return (
    <HeaderRow label="作业">
      {assignments.map((task) => {
        const { name, ground } = kindOf(task);
        return (
          <CustomButton
            key={task.id}
            style={styles.task}
            onPress={() => jumpPage(navigation, 'assignment_detail', { assignment_id: task.id })}
          >
            <View style={[styles.kind, { backgroundColor: ground }]}>
              <Text style={styles.kindName}>{name}</Text>
            </View>
            <Text style={text.bodyName} numberOfLines={1}>
              {task.title}
            </Text>
            <Text style={[styles.state, { color: task.assignment_status_color || color.blue }]}>
              {task.assignment_status_desc}
            </Text>
          </CustomButton>
        );
      })}
    </HeaderRow>
  );
}

/**
 * The order of the checks matters: what is neither `normal` nor `practice` counts as 打卡, including
 * a type that is new here. `is_single` is read for `practice` alone, where true gives 练习 and false
 * or missing gives 练习计划.
 */
function kindOf({ assignment_type, is_single }: LessonAssignment) {
  if (assignment_type === 'normal') return { name: '普通', ground: '#FD7334' };
  if (assignment_type !== 'practice') return { name: '打卡', ground: color.blue };
  return { name: is_single ? '练习' : '练习计划', ground: '#24BC43' };
}

/**
 * The tag lies over the top left corner of the box, outside the normal flow. The top padding of 18
 * leaves room for its line height of 16, so raise both together or the tag will cover the title.
 * `overflow` clips the tag to the box's round corner, and `maxWidth` keeps a long title within the
 * row.
 */
const styles = StyleSheet.create({
  task: {
    maxWidth: '100%',
    marginRight: 8,
    marginVertical: 4,
    paddingTop: 18,
    paddingHorizontal: 12,
    paddingBottom: 8,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.card,
    overflow: 'hidden',
  },
  kind: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: 6,
    borderBottomRightRadius: radius.card,
  },
  kindName: { fontSize: 10, lineHeight: 16, color: color.card, ...fontMediumBold() },
  state: { fontSize: 12, lineHeight: 18 },
});
