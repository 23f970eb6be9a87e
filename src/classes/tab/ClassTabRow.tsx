/*
 * Turns a grouped reply into list sections and draws their rows. Ungrouped classes and groups
 * share one list: sectionsOf tags each group with its kind, and that tag is what later tells the
 * two apart when ids are made and rows are drawn. A class row opens the class, while a group row
 * passes its kind, id and name on to the list of its classes.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import MapPin from 'lucide-react-native/icons/map-pin';
import { StyleSheet, View } from 'react-native';
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { color, icon, space, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import type { RowProps, Section } from '../../common/list/ListProps';
import { rowOf } from '../../common/list/useRow';
import type { ClassGroup, GroupedClasses, GroupType } from '../ClassApi';
import { ClassCell } from '../ClassCell';
import type { SchoolClass } from '../SchoolClass';

interface Group extends ClassGroup {
  group: GroupType;
}
type Entry = SchoolClass | Group;

/**
 * Relies on sectionsOf having added the tag; a group without it would be drawn and opened as a
 * class.
 */
const isGroup = (entry: Entry): entry is Group => 'group' in entry;

/**
 * Kinds may share a number, so course 5 becomes "course 5" and teacher 5 "teacher 5", and neither
 * clashes with class 5.
 */
export const entryId = (entry: Entry) => (isGroup(entry) ? `${entry.group} ${entry.id}` : entry.id);

/** The classes without a group on one card, the groups on the next. */
export function sectionsOf(reply: GroupedClasses): Section<Entry>[] {
  // A reply may leave out lists it has nothing for; they count as empty.
  const { classes = [], courses = [], teachers = [], learning_stations = [] } = reply;
  const as = (group: GroupType) => (one: ClassGroup) => ({ ...one, group });
  const groups = [
    ...courses.map(as('course')),
    ...teachers.map(as('teacher')),
    ...learning_stations.map(as('learning_station')),
  ];
  // Empty cards are dropped: 0 classes and 3 groups give one section, and nothing at all gives an
  // empty array.
  return [classes, groups].filter((rows) => rows.length).map((rows) => ({ title: '', rows }));
}

const GroupCell = ({
  item: { group, name, deleted, avatar_uri, class_count = 0 },
}: {
  item: Group;
}) => {
  // A teacher also gets the pin here, but it isn't drawn, since teachers show an avatar instead.
  const Icon = group === 'course' ? BookOpen : MapPin;
  return (
    <View style={styles.group}>
      {group === 'teacher' ? (
        <Avatar size={30} uri={avatar_uri} />
      ) : (
        <View style={styles.disc}>
          <Icon {...icon.arrow} color={color.ink2} />
        </View>
      )}
      <Text style={[text.name, styles.name]} numberOfLines={1}>
        {name}
      </Text>
      {deleted && <Text style={styles.deleted}>(已删除)</Text>}
      <Text style={styles.count}>
        <Text style={text.amount}>{class_count}</Text>
        {LANGUAGE_IS_EN ? ' classes' : '个班级'}
      </Text>
      <Arrow />
    </View>
  );
};

const ClassRow = rowOf(ClassCell, ({ id }) => pushPage('class_detail', { class_id: id }));
const GroupRow = rowOf(
  GroupCell,
  ({ group, id = 0, name = '' }) => pushPage('class_group_list', { type: group, id, name }),
  { textAt: 62 },
);

/** A class, or a group that leads to its classes. */
export const ClassTabRow = ({ item, ...place }: RowProps<Entry>) => (
  <View style={place.first && styles.first}>
    {isGroup(item) ? <GroupRow item={item} {...place} /> : <ClassRow item={item} {...place} />}
  </View>
);

/**
 * The disc is as wide as the avatar, 30, so names line up across kinds. A long name shrinks, and
 * the automatic margin pushes the count to the right edge.
 */
const styles = StyleSheet.create({
  first: { paddingTop: space.card },
  group: { minHeight: 24, gap: 4, flexDirection: 'row', alignItems: 'center' },
  disc: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.mist,
  },
  name: { marginLeft: 8, flexShrink: 1 },
  deleted: { ...text.body, marginLeft: -4, color: color.mute },
  count: { ...text.body, marginLeft: 'auto', color: color.ink2 },
});
