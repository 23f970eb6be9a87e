/*
 * Draws the lessons linked to a scan as rows under a heading. Each row shows the class name, the
 * time span when both ends are known, and then a tick for a successful sign-in, or the reason for
 * a failed one if there is a reason. The component holds no state: a tap hands the entry back
 * through `onPress`, and adding is left to `onAdd`.
 */
import Check from 'lucide-react-native/icons/check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { AboveRows } from '../../common/controls/AboveRows';
import { AddRow } from '../../common/controls/AddRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { drawEach } from '../../common/list/drawEach';
import type { FaceScanRelatedLesson } from '../FaceScan';

/**
 * With an empty list the heading gains a hint that nothing was found, and the add row still shows
 * if `onAdd` is given.
 */
interface Props {
  lessons: FaceScanRelatedLesson[];
  /**
   * Gets the whole entry, not just its `lesson`, so that the handler can also read `sign_success`.
   */
  onPress: (lesson: FaceScanRelatedLesson) => void;
  /** Left out for whoever only looks. */
  onAdd?: () => void;
}

/** The lessons that a scan counts for, whether it has signed the student in there or not. */
export const LinkedLessons = ({ lessons, onPress, onAdd }: Props) => (
  <Rows>
    <AboveRows>
      <Text style={text.name} role="heading">
        关联课节签到
      </Text>
      {!lessons.length && <Text style={styles.none}>未找到关联课节</Text>}
    </AboveRows>
    {drawEach(lessons, (one) => (
      <Row height={72} onPress={() => onPress(one)}>
        <View style={styles.texts}>
          <Text style={text.name}>{one.lesson.class?.name}</Text>
          {!!one.lesson.start_time && !!one.lesson.end_time && (
            <Text style={text.small}>
              {formatTime(one.lesson.start_time, 'YYYY年MM月DD日 HH:mm')} -{' '}
              {formatTime(one.lesson.end_time, 'HH:mm')}
            </Text>
          )}
          {!one.sign_success && !!one.sign_fail_reason && (
            <View style={styles.failure}>
              <CircleAlert {...icon.note} strokeWidth={2.4} color={color.absent} />
              <Text style={styles.reason}>{one.sign_fail_reason}</Text>
            </View>
          )}
        </View>
        {one.sign_success && (
          <Check
            {...icon.small}
            strokeWidth={2.4}
            color={color.blue}
            aria-label={LocalizedString('已签到')}
          />
        )}
      </Row>
    ))}
    {onAdd && <AddRow title="关联课节签到" onPress={onAdd} />}
  </Rows>
);

/**
 * `failure` lays the icon and the reason side by side; `flex: 1` on the reason keeps a long text
 * within the remaining width, where it wraps.
 */
const styles = StyleSheet.create({
  none: { ...text.body, marginTop: 8, color: color.hint },
  texts: { flex: 1, paddingVertical: 14 },
  failure: { marginTop: 4, gap: 5, flexDirection: 'row', alignItems: 'center' },
  reason: { ...text.small, flex: 1, color: color.absent },
});
