/*
 * Edits the list of teachers for a new plan, each with the items they take care of. It holds no
 * list of its own: every change builds a new array and hands it to `onChange`, and the parent
 * passes it back in. Without a scope there is a single teacher and no items. With one, teachers
 * are picked together, and each row opens the scope's picker for its own part.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { AddRow } from '../../common/controls/AddRow';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { PickedRow } from '../../common/form/PickedRow';
import { SelectTeacherModal } from '../../org/SelectTeacherModal';
import { SelectTeachersModal } from '../../org/SelectTeachersModal';
import type { StaffMember } from '../../org/StaffMember';
import type { RenewTeacherScope, Strategy } from './strategies';

interface Props {
  /** Left out, one teacher takes care of all. */
  scope: Strategy['scope'];
  location_type?: string;
  teachers: RenewTeacherScope[];
  onChange: (teachers: RenewTeacherScope[]) => void;
}

/** Who follows up the cards of a new plan, and each with which part of them. */
export function TeacherRows({ scope, location_type, teachers, onChange }: Props) {
  const openModal = useModal();

  async function chooseOne() {
    const chosen = await openModal(SelectTeacherModal, { selTeacher: teachers[0]?.teacher });
    // Replaces the whole list, so there is one teacher at most. The empty `items` keeps the shape
    // that both modes share.
    if (chosen?.id) onChange([{ teacher: chosen as StaffMember, items: [] }]);
  }
  async function chooseSeveral() {
    const before = teachers.map(({ teacher }) => teacher);
    const chosen = await openModal(SelectTeachersModal, { chosen: before });
    // No answer leaves the list alone, while an empty selection goes on and clears it.
    if (!chosen) return;
    // Who stays keeps their items, who is new begins with none, and who is no longer chosen drops
    // out. With A and B before and B and C chosen, B keeps its items, C starts empty and A is
    // gone.
    onChange(
      chosen.map(
        (teacher) =>
          teachers.find((one) => one.teacher.id === teacher.id) ?? { teacher, items: [] },
      ),
    );
  }
  async function chooseItems({ picker }: NonNullable<typeof scope>, changed: RenewTeacherScope) {
    // What the others have is disabled in the picker, so that no item goes to two teachers. If A
    // has 3 and 5, neither can be picked for B. The teacher being changed is left out, or their
    // own items would be locked too.
    const others = teachers.filter((one) => one !== changed);
    const items = await openModal(picker, {
      location_type,
      chosen: changed.items,
      disabled_ids: others.flatMap((one) => one.items.map(({ id }) => id)),
    });
    // An empty array is truthy, so taking away all items is kept as a change; closing without an
    // answer isn't.
    if (items) onChange(teachers.map((one) => (one === changed ? { ...one, items } : one)));
  }

  if (!scope) {
    const [only] = teachers;
    return only ? (
      <ListRow
        left={<Avatar size={40} uri={only.teacher.avatar_uri} />}
        name={getUserNameStr(only.teacher)}
        onPress={chooseOne}
      />
    ) : (
      <PickedRow label="老师" placeholder="选择老师" onPress={chooseOne} />
    );
  }
  // Rows are told apart by object identity, which works because unchanged entries are passed on as
  // they are. A teacher without items shows the scope's placeholder, as the joined names are then
  // empty.
  return (
    <>
      {teachers.map((one) => (
        <Row
          key={one.teacher.id}
          height={72}
          left={
            <RemoveButton
              label={`删除${one.teacher.name}`}
              onPress={() => onChange(teachers.filter((other) => other !== one))}
            />
          }
        >
          <CustomButton style={styles.part} hideShadowView onPress={() => chooseItems(scope, one)}>
            <View style={styles.texts}>
              <Text style={text.name} numberOfLines={1}>
                {getUserNameStr(one.teacher)}
              </Text>
              <Text style={text.small} numberOfLines={1}>
                {one.items.map(({ name }) => name).join('、') || scope.placeholder}
              </Text>
            </View>
            <Arrow />
          </CustomButton>
        </Row>
      ))}
      <AddRow title="添加老师" onPress={chooseSeveral} />
    </>
  );
}

const styles = StyleSheet.create({
  part: { flex: 1, minHeight: 72, gap: 4, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
