import Ellipsis from 'lucide-react-native/icons/ellipsis';
import type { Ref } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { color, icon } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { Avatar } from '../../common/controls/Avatar';
import { ChosenBar } from '../../common/controls/ChosenBar';
import type { ChosenStudent } from './ChosenStudent';
import { SelectedStudentListSheet } from './SelectedStudentListSheet';

interface Props {
  selected_list: ChosenStudent[];
  /** Nobody is a choice, too. */
  is_select_empty?: boolean;
  /** Only the count: without faces, and without a list that they can be taken out of. */
  hideStudentAvatar?: boolean;
  onRemove?: (id: number) => void;
  confirmSelect: () => void;
  /** Where balls fly to. */
  ref?: Ref<HostInstance>;
}

const FACES = 6;

/** Under a list that several students are chosen from: who it is so far, and the button. */
export function SelectStudentBottomView({
  selected_list: students,
  is_select_empty,
  hideStudentAvatar,
  onRemove = () => {},
  confirmSelect,
  ref,
}: Props) {
  const openModal = useModal();
  const confirm = useStable(() =>
    students.length || is_select_empty ? confirmSelect() : toast('您还没有选择学员'),
  );
  const look = async () => {
    if (await openModal(SelectedStudentListSheet, { students, onRemove })) confirm();
  };
  const faces = hideStudentAvatar ? [] : students.slice(0, FACES);

  return (
    <ChosenBar
      left={
        <View ref={ref} style={faces.length > 0 && styles.faces} collapsable={false}>
          {faces.map(({ id, avatar_uri }) => (
            <View key={id} style={styles.face}>
              <View style={styles.rim}>
                <Avatar size={24} uri={avatar_uri} />
              </View>
            </View>
          ))}
          {students.length > FACES && faces.length > 0 && (
            <View style={styles.face}>
              <View style={[styles.rim, styles.more]}>
                <Ellipsis {...icon.note} />
              </View>
            </View>
          )}
        </View>
      }
      count={students.length}
      onLook={faces.length ? look : undefined}
      title="确 定"
      onPress={confirm}
    />
  );
}

const styles = StyleSheet.create({
  faces: { flexShrink: 1, flexDirection: 'row', paddingRight: 6 },
  face: { width: 20, flexShrink: 1 }, // each covers a part of the one before, more on small phones
  rim: { width: 26, height: 26, borderWidth: 1, borderColor: color.card, borderRadius: 13 },
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
});
