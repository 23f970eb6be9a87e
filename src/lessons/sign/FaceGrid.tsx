/*
 * Lays students out in rows of equal cells, either just to be looked at or, with `onPress`, as
 * checkboxes. The grid measures its own width first and draws the students after that. Who is
 * checked belongs to the caller: a tap reports the student, and the new choice comes back through
 * `chosen`.
 */
import ScanFace from 'lucide-react-native/icons/scan-face';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { StudentAvatarView } from '../../common/controls/StudentAvatarView';
import type { ListedStudent } from '../LessonApi/detail';

interface Props {
  students: ListedStudent[];
  /** Ids of those with a check. */
  chosen?: number[];
  /** Left out, there is nothing to choose. */
  onPress?: (student: ListedStudent) => void;
}

/**
 * The least width of a cell, unless the whole grid is narrower.
 */
const CELL = 77;

/** Students side by side, as many as there is room for. */
export function FaceGrid({ students, chosen = [], onPress }: Props) {
  // Zero until the first layout, and no student is drawn before then.
  const [width, setWidth] = useState(0);
  // Whole cells are counted, then stretched to fill the row: 360 / 77 gives 4 cells of 90. Below
  // 77 the count would be 0, so at least 1 keeps the division sound.
  const cell = width / Math.max(1, Math.floor(width / CELL));
  // An obstacle fades the face and name but doesn't disable the button; `onPress` gets such a
  // student too, so refusing is up to the caller.
  return (
    <View style={styles.grid} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 &&
        students.map((student) => (
          <MaybeButton
            key={student.id}
            style={[styles.cell, { width: cell }]}
            role={onPress && 'checkbox'}
            aria-checked={chosen.includes(student.id)}
            onPress={onPress && (() => onPress(student))}
          >
            <View style={!!student.obstacle && styles.barred}>
              <StudentAvatarView style={styles.face} uri={student.avatar_uri} />
              {onPress && (
                <View style={styles.check}>
                  <CheckDisc on={chosen.includes(student.id)} />
                </View>
              )}
              {onPress && student.upload_face && (
                <View style={styles.known}>
                  <ScanFace {...icon.note} color={color.blue} />
                </View>
              )}
            </View>
            <Text style={[styles.name, !!student.obstacle && styles.barred]} numberOfLines={1}>
              {student.name}
            </Text>
            <Text style={text.caption}>{stateOf(student)}</Text>
          </MaybeButton>
        ))}
    </View>
  );
}

/**
 * The first that applies wins: a sign hides any obstacle or tag, and an open request for leave
 * shows when there is nothing else.
 */
const stateOf = ({ signed, obstacle, tag, asks_leave }: ListedStudent) =>
  signed ? LocalizedString('已签到') : obstacle || tag || (asks_leave && '请假待处理');

const FACE = 50;
/**
 * Shared by the two badges on a face, one at the top and one at the bottom. `as const` keeps the
 * position a literal type, which the spread into the styles needs.
 */
const mark = {
  position: 'absolute' as const,
  right: -6,
  borderRadius: 10,
  backgroundColor: color.card,
};

const styles = StyleSheet.create({
  grid: { marginHorizontal: space.card, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { paddingVertical: 8, alignItems: 'center' },
  barred: { opacity: 0.5 },
  face: { width: FACE, height: FACE, borderRadius: FACE / 2 },
  check: { ...mark, top: -4 },
  known: { ...mark, bottom: -2, padding: 2 },
  name: { ...text.small, marginTop: 6, color: color.ink },
});
