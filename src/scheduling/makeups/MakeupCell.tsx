/*
 * Shows one make-up record as a row of the month list. The student, the signed-in mark and the
 * record's time and staff member go to MovementRow as props, and the two lessons go in as its
 * children.
 */
import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { getLessonTimeInfo } from '../../common/CommonUtils/lessonTexts';
import { Phrases } from '../../common/controls/Phrases';
import type { MakeupRecord } from '../MakeupApi';
import { MovementRow } from '../movements/MovementRow';

/**
 * Both lessons are dated in this one format, so the make-up and the lesson it replaces can be
 * compared at a glance.
 */
const DAY = 'MM月DD日';

/** Which lesson a student makes up, and where. */
export function MakeupCell({ item }: { item: MakeupRecord }) {
  // A missing sign, type or origin_lesson drops its own part of the row. The staff name shows only
  // if op_time is there too, since MovementRow nests it in the time.
  const { student, lesson, makeup_type_str, origin_lesson, sign, op_time, op_staff } = item;
  return (
    <MovementRow
      student={student}
      right={
        sign?.signed && (
          <View aria-label={LocalizedString('已签到')}>
            <Check size={20} strokeWidth={2.4} color={color.blue} />
          </View>
        )
      }
      time={op_time}
      by={op_staff?.name}
    >
      <View>
        <Text style={text.name}>
          {lesson.makeup_name}
          {!!makeup_type_str && `【${makeup_type_str}】`}
        </Text>
        <Text style={text.name}>{getLessonTimeInfo(lesson, DAY)}</Text>
      </View>
      {origin_lesson && (
        <Phrases
          of={[`原课节：${origin_lesson.class_name ?? ''}`, getLessonTimeInfo(origin_lesson, DAY)]}
        />
      )}
    </MovementRow>
  );
}
