import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { icon, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import type { ChosenFile } from './ChosenFile';
import { SelectedCourseResourceListSheet } from './SelectedCourseResourceListSheet';

interface Props {
  selected_list: ChosenFile[];
  onRemove: (file: ChosenFile) => void;
  confirmSelect: () => void;
}

/** How much has been chosen so far, and the way to be done. */
export function SelectCourseResourceBottomView({ selected_list, onRemove, confirmSelect }: Props) {
  const openModal = useModal();
  async function openList() {
    if (!selected_list.length) return;
    const options = { chosen: selected_list, onRemove };
    if (await openModal(SelectedCourseResourceListSheet, options)) confirmSelect();
  }
  return (
    <BottomBar>
      <CustomButton style={styles.count} hideShadowView onPress={openList} accessible>
        <Text style={text.body}>已选择{selected_list.length}个</Text>
        {selected_list.length > 0 && <ChevronUp {...icon.arrow} />}
      </CustomButton>
      <Button
        title="确 定"
        onPress={() => (selected_list.length ? confirmSelect() : toast('您还没有选择文件'))}
      />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  count: { flex: 1, height: 44, gap: 4, flexDirection: 'row', alignItems: 'center' },
});
