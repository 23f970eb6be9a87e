import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import type { Ref } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { MaybeButton } from '../../common/controls/MaybeButton';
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
    <BottomBar>
      <MaybeButton style={styles.chosen} onPress={faces.length ? look : undefined}>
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
        <Text style={text.body} numberOfLines={1}>
          {`已选择${students.length}个`}
        </Text>
        {faces.length > 0 && <ChevronUp {...icon.arrow} />}
      </MaybeButton>
      <View style={styles.button}>
        <Button title="确 定" onPress={confirm} />
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  chosen: { flex: 1, height: 44, gap: 6, flexDirection: 'row', alignItems: 'center' },
  faces: { flexShrink: 1, flexDirection: 'row', paddingRight: 6 },
  face: { width: 20, flexShrink: 1 }, // each covers a part of the one before, more on small phones
  rim: { width: 26, height: 26, borderWidth: 1, borderColor: color.card, borderRadius: 13 },
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  button: { width: 120, height: 44 },
});
