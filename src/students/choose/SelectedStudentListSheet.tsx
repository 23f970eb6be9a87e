/*
 * Lists the chosen students in a bottom sheet, each with a button to take them out. It works on
 * its own copy of the list and reports each removal through `onRemove` at once, so removals stand
 * even if the sheet is then closed without confirming.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Avatar } from '../../common/controls/Avatar';
import { NameLine } from '../../common/controls/NameLine';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Tag } from '../../common/controls/Tag';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { ChosenStudent } from './ChosenStudent';

interface Props extends Closable<true> {
  students: ChosenStudent[];
  onRemove: (id: number) => void;
}

/** Who has been chosen, and can be taken out again. Answers with true to confirm the rest. */
export function SelectedStudentListSheet({ students: given, onRemove, close }: Props) {
  // The prop only seeds this state; later changes to it don't reach an open sheet.
  const [students, setStudents] = useState(given);
  const remove = (id: number) => {
    // Kept in a variable because `students` still holds the old list after `setStudents`, and the
    // check for emptiness needs the new one.
    const rest = students.filter((one) => one.id !== id);
    setStudents(rest);
    onRemove(id);
    // Closes without an answer, so `SelectStudentBottomView` doesn't go on to confirm an empty
    // selection.
    if (!rest.length) close();
  };
  return (
    <CommonBottomSheet
      title={`已选择${students.length}个`}
      dataSource={students}
      renderItem={({ id, name, avatar_uri, org_name, note }) => (
        <Row left={<Avatar size={40} uri={avatar_uri} />} height={72}>
          <View style={styles.texts}>
            <NameLine name={name}>{!!org_name && <Tag tone="blue" name={org_name} />}</NameLine>
            {!!note && <Text style={text.small}>{note}</Text>}
          </View>
          <RemoveButton label={`移除${name}`} onPress={() => remove(id)} />
        </Row>
      )}
    >
      <SheetButton title="确 定" onPress={() => close(true)} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 12 },
});
