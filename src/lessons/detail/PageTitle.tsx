import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { type Lesson, lessonNumber } from '../Lesson';

/** Says in the page's header which lesson it is, once the lesson's own title is out of sight. */
export const PageTitle = ({ lesson }: { lesson: Lesson }) => (
  <>
    <Text style={[text.name, styles.line]} numberOfLines={1} role="heading">
      {lesson.class.name}
    </Text>
    {!!lessonNumber(lesson) && (
      <Text style={[text.caption, styles.line]}>{lessonNumber(lesson)}</Text>
    )}
  </>
);

const styles = StyleSheet.create({ line: { textAlign: 'center' } });
