/*
 * Lays a lesson out as a fixed card and has it turned into a picture as soon as it has mounted.
 * The same ref ties the card's outer View to the capture, and the outcome goes straight to
 * `close`, so the one who opened it receives a string, or nothing if the capture fails. What is
 * drawn comes from the lesson that was passed in; nothing is fetched or kept here.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, layout, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { StudentAvatarView } from '../../common/controls/StudentAvatarView';
import { outOfSight, useCapture } from '../../common/share/useCapture';
import type { Lesson } from '../Lesson';
import { ConsumeChip, deductionsOf } from './header/ConsumeChip';
import { HeaderRow } from './header/HeaderRow';
import { LessonTeachers } from './header/LessonTeachers';
import { countSigned } from './roster';

interface Props extends Closable<string> {
  /** As the roll call stands now. */
  lesson: Lesson;
}

/**
 * The most avatars that are drawn. The text beside them still counts the whole list: with 20
 * students there are six faces and 共20人.
 */
const FACES = 6;

/**
 * The card that shares a lesson with its teachers. It is opened like a modal, but drawn out of sight;
 * it answers with its picture.
 */
export function LessonDetailShareView({ lesson, close }: Props) {
  // `ref` has to stay on the outermost View, since that is what the capture is bound to.
  const { ref, capture } = useCapture();
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is captured once
  useEffect(() => {
    // Both outcomes close the card. The second handler drops the error and calls `close` without a
    // value, so a failed capture looks to the opener like no picture. The empty dependency list
    // means that a later change of `lesson` takes no second picture.
    capture().then(close, () => close());
  }, []);

  // A list left out reads as empty, which leads to the 暂无 texts below.
  const { start_time, end_time, teachers = [], students = [] } = lesson;
  // The card has room for one deduction, so just the first is taken. For a trial or makeup lesson
  // the list is empty, `deduction` is undefined and no chip is drawn.
  const [deduction] = deductionsOf(lesson);
  return (
    <View ref={ref} style={styles.card} collapsable={false}>
      <Text style={styles.invitation}>点击可给学员签到、点评</Text>
      <View style={styles.paper}>
        <Text style={text.name} numberOfLines={1} ellipsizeMode="middle">
          {lesson.class.name} {formatTime(start_time, 'MM月DD日(周dd)')}
        </Text>
        <View style={styles.time}>
          <Text style={styles.grey}>
            {formatTime(start_time, 'HH:mm')} - {formatTime(end_time, 'HH:mm')}
          </Text>
          {deduction && <ConsumeChip title={deduction.title} />}
        </View>
        <View style={layout.hairline} />
        {teachers.length ? (
          <View style={styles.teachers}>
            <LessonTeachers teachers={teachers} />
          </View>
        ) : (
          <HeaderRow label="老师">
            <Text style={text.body}>暂无</Text>
          </HeaderRow>
        )}
        <HeaderRow label="学员">
          {students.slice(0, FACES).map(({ id, avatar_uri }, place) => (
            <StudentAvatarView
              key={id}
              style={[styles.face, place > 0 && styles.over]}
              uri={avatar_uri}
            />
          ))}
          <Text style={styles.count}>
            {students.length ? `共${students.length}人，${countSigned(students)}人已签到` : '暂无'}
          </Text>
        </HeaderRow>
      </View>
    </View>
  );
}

/**
 * The sizes depend on each other. A face is 30 wide and `over` pulls it back by 15, so it covers
 * half of the one before: six faces take 30 + 5 × 15 = 105. `teachers` is 46 high, the least
 * height of one teacher in LessonTeachers, and teachers that wrap onto a second line are cut off.
 */
const styles = StyleSheet.create({
  card: {
    ...outOfSight,
    height: 300,
    paddingHorizontal: 20,
    paddingBottom: 15,
    backgroundColor: color.blue,
  },
  invitation: { ...text.title, lineHeight: 60, textAlign: 'center', color: color.card },
  paper: {
    flex: 1,
    padding: 20,
    paddingBottom: 0,
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
  time: { marginVertical: 10, gap: 8, flexDirection: 'row', alignItems: 'center' },
  grey: { ...text.body, color: color.ink2 },
  teachers: { height: 46, overflow: 'hidden' },
  face: { width: 30, height: 30, borderRadius: 15 },
  over: { marginLeft: -15 },
  count: { ...text.body, marginLeft: 8 },
});
