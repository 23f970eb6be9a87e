/*
 * Shows the count of chosen files and confirms them, either straight from the bar or from the
 * sheet that lists them. With nothing chosen, the list can't be opened and confirming only gives a
 * message.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import { ChosenBar } from '../../common/controls/ChosenBar';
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
    const options = { chosen: selected_list, onRemove };
    // Closing the sheet without 'confirm' does not undo removals, which went through `onRemove` at
    // once.
    if (await openModal(SelectedCourseResourceListSheet, options)) confirmSelect();
  }
  return (
    <ChosenBar
      count={selected_list.length}
      onLook={selected_list.length ? openList : undefined}
      title="确 定"
      onPress={() => (selected_list.length ? confirmSelect() : toast('您还没有选择文件'))}
    />
  );
}
