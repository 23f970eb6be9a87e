/*
 * Draws one row of the roll call: the avatar, a column of texts that takes the spare width, the
 * sign, and an arrow once there is a sign to look at. Whoever is busy or about to be hidden gets a
 * veil over the row, with dots only while busy. CardRemain remembers the last text it was told, so
 * its key gives each student a state of their own.
 */
import { StyleSheet, View } from 'react-native';
import { Arrow } from '../../../common/controls/Arrow';
import { Avatar } from '../../../common/controls/Avatar';
import { BusyDots } from '../../../common/controls/BusyDots';
import { overRow } from '../../../common/list/useRow';
import { isSettled, type RosterStudent } from '../roster';
import { CardRemain } from './CardRemain';
import { SignState } from './SignState';
import { StudentName } from './StudentName';
import { StudentNotes } from './StudentNotes';

/** A student on the roll call. */
export const LessonDetailStudentCell = ({ item }: { item: RosterStudent }) => (
  <View style={styles.cell} aria-busy={item.busy}>
    <Avatar size={40} uri={item.avatar_uri} />
    <View style={styles.texts}>
      <StudentName student={item} />
      <CardRemain key={item.id} student={item} />
      <StudentNotes student={item} />
    </View>
    <SignState student={item} />
    {isSettled(item) && <Arrow />}
    {(item.should_hide || item.busy) && (
      <View style={[styles.veil, !item.should_hide && styles.busy]}>
        {item.busy && <BusyDots />}
      </View>
    )}
  </View>
);

/**
 * The veil lets touches through and blocks nothing: useStudentMenu itself ignores taps on busy
 * students.
 */
const styles = StyleSheet.create({
  cell: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 6 },
  texts: { flex: 1, marginLeft: 6 },
  veil: {
    ...overRow,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF80',
    pointerEvents: 'none',
  },
  busy: { backgroundColor: '#FFFFFFB3' },
});
