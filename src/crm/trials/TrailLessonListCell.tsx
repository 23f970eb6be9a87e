/*
 * Lays out one trial record as a row in two parts: the student with the count of follow-ups and
 * the operator, and below them the lesson with its attendance marks. Each part depends on its own
 * piece of the record, so a missing operator or lesson removes that piece and not the whole row.
 */
import { StyleSheet, View } from 'react-native';
import { layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import type { TrialLessonRecord } from '../../org/OrgApi/trials';
import { TrialFacts } from './TrialFacts';

/** A student who tries a lesson: how far the talks are, when and where it is, and what came of it. */
export function TrailLessonListCell({ item }: { item: TrialLessonRecord }) {
  // The default for `sign` lets `sign.tag` and `sign.signed` be read from a record that has no
  // `sign` yet.
  const { student, activity_count, op_user, lesson, org_name, sign = {} } = item;
  // `!!` turns a count of 0 into `false`; a bare 0 would be rendered, and React Native does not
  // allow text outside a `Text`. `org_name` sits on the record and not on the lesson, so it is
  // merged in for `TrialFacts`.
  return (
    <View>
      <View style={styles.who}>
        <Avatar size={30} uri={student?.avatar_uri} />
        <View style={styles.name}>
          <NameLine name={student?.name}>
            {!!activity_count && <Tag tone="grey" title={`跟进+${activity_count}`} />}
          </NameLine>
        </View>
        {!!op_user?.name && (
          <Text style={styles.by} numberOfLines={1}>
            操作人：{op_user.name}
          </Text>
        )}
      </View>
      {lesson && (
        <View style={styles.lesson}>
          <TrialFacts trial={{ ...lesson, org_name }} />
          <AbsenceTag tag={sign.tag} />
          {sign.signed && <CheckDisc on />}
        </View>
      )}
    </View>
  );
}

/**
 * The operator gets at most 40% of the width and is cut to one line, which leaves room for the
 * student's name. The dividing line is the top border of `lesson`, so a record without a lesson
 * has none.
 */
const styles = StyleSheet.create({
  who: { paddingBottom: 12, gap: 10, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  by: { ...text.caption, maxWidth: '40%' },
  lesson: {
    paddingTop: 12,
    gap: 8,
    flexDirection: 'row',
    borderTopWidth: layout.hairline.height,
    borderTopColor: layout.hairline.backgroundColor,
  },
});
