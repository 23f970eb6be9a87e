/*
 * Loads the classes that one purchased card was put into and draws them as rows. The answer also
 * decides whether a last row for joining further classes appears: it needs can_allocation and a
 * student, as the jump passes on that student's id and name. Each ClassRow gets its suffix from
 * endOf but works out its fading itself, so a new way for a class to end has to be handled in both
 * places.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import {
  type CardAllocation,
  getStudentCardAlreadyAllocationClass,
} from '../../cards/StudentCardApi/card';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { AddRow } from '../../common/controls/AddRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';

interface Props {
  student_card_id: number;
}

/** The classes that a purchase was put into, and the way into further ones. */
export default function AlreadyAllocationClassList({ student_card_id }: Props) {
  const navigation = useNavigation();
  // An answer without classes is read as an empty list, so the page then holds at most the row for
  // adding.
  const load = useLoad((loading) =>
    getStudentCardAlreadyAllocationClass({ student_card_id }, loading),
  );
  return (
    <Page>
      <Loaded {...load}>
        {({ classes = [], can_allocation, student }) => (
          <Scroll pull={load.pull} refreshing={load.refreshing}>
            <Rows>
              {classes.map((one, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: a student may have joined one twice
                <ClassRow key={place} of={one} />
              ))}
              {can_allocation && student && (
                <AddRow
                  title="继续分班"
                  onPress={() =>
                    jumpPage(navigation, 'student_join_class_list', {
                      student_card_id,
                      student_id: student.id,
                      student_name: student.name,
                    })
                  }
                />
              )}
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Taken from the element type of the optional classes array, so it follows any change to
 * CardAllocation.
 */
type JoinedClass = NonNullable<CardAllocation['classes']>[number];

/** Why a class is no longer attended, if it isn't. */
function endOf({ last_action_type, deleted, closed }: JoinedClass) {
  // Quitting outranks the state of the class itself: a student who quit a class that is also
  // deleted reads （已退班）.
  if (last_action_type === 'quit') return '（已退班）';
  // Deleted outranks closed when both are set. The empty string lets the caller append the result
  // without a check.
  return deleted ? '（已删除）' : closed ? '（已完结）' : '';
}

function ClassRow({ of }: { of: JoinedClass }) {
  const { name, last_action_type, deleted, closed, create_time } = of;
  // A class that was quit keeps full opacity, even if it is deleted or closed as well.
  const isOver = last_action_type !== 'quit' && (deleted || closed);
  // Without a create_time the date is left out and the small line starts at 加入. The double
  // negation keeps a zero from being drawn as text.
  return (
    <Row height={72}>
      <View style={[styles.class, isOver && styles.over]}>
        <Text style={text.name}>{name + endOf(of)}</Text>
        <Text style={text.small}>
          {!!create_time && formatTime(create_time, 'YYYY年MM月DD日')}加入
          <Text style={styles.name}>{name}</Text>开始
        </Text>
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  class: { flex: 1, paddingVertical: 14, gap: 4 },
  over: { opacity: 0.5 },
  name: { color: color.blue },
});
