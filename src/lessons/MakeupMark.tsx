import { StyleSheet } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { CheckDisc } from '../common/controls/CheckDisc';
import { hasMakeup, type LessonStudent } from './LessonStudent';

/** How far the make-up of a missed lesson is, if there is one. */
export const MakeupMark = ({ makeup }: Pick<LessonStudent, 'makeup'>) =>
  hasMakeup({ makeup }) &&
  (makeup?.signed ? (
    <CheckDisc on ground={color.orange} />
  ) : (
    <Text style={styles.waiting}>{LocalizedString('补课中')}</Text>
  ));

const styles = StyleSheet.create({ waiting: { ...text.bodyName, color: color.makeup } });
