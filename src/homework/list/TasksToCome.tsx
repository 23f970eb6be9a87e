/*
 * Lists the tasks that have not begun, with a heading, their type and a tag that tells when they
 * start. `AssignmentsList` puts it above its days, and leaves it out when there are no such tasks,
 * so the empty case is not handled here.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { jumpPage } from '../../app/navigation';
import { NameLine } from '../../common/controls/NameLine';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Tag } from '../../common/controls/Tag';
import { FormNote } from '../../common/form/FormNote';
import type { TaskToCome } from '../AssignmentsApi';
import { TaskTag } from '../TaskTag';

/** What students don't know of yet, or is still to begin: above the days that have begun. */
export function TasksToCome({ tasks }: { tasks: TaskToCome[] }) {
  const navigation = useNavigation();
  // The rows open by assignment id alone, since these tasks come without an instance.
  return (
    <View>
      <FormNote heavy>待开始任务</FormNote>
      <Rows>
        {tasks.map(({ id, title, assignment_type, count_down_desc }) => (
          <Row
            key={id}
            onPress={() => jumpPage(navigation, 'assignment_detail', { assignment_id: id })}
          >
            <View style={styles.name}>
              <NameLine name={title}>
                <TaskTag type={assignment_type} />
              </NameLine>
            </View>
            <Tag tone="blue" title={count_down_desc} />
          </Row>
        ))}
      </Rows>
    </View>
  );
}

/**
 * The name takes the width that the tag leaves over.
 */
const styles = StyleSheet.create({ name: { flex: 1 } });
