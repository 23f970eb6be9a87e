/*
 * Lists the chosen files in a bottom sheet where each can be removed, and closes with 'confirm'
 * when the user is done. A removal changes both the sheet's own list from `useChosen` and, through
 * `onRemove`, the list of whoever opened it, so the two must be told together.
 */
import type { Closable } from '../../app/useModal';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { type ChosenFile, fileNote } from './ChosenFile';
import { FileIcon } from './FileIcon';

interface Props extends Closable<'confirm'> {
  chosen: ChosenFile[];
  onRemove: (file: ChosenFile) => void;
}

/** What has been chosen from all topics, to take some of it out or to be done. */
export function SelectedCourseResourceListSheet({ onRemove, close, ...given }: Props) {
  const { chosen, toggle } = useChosen(given.chosen, ({ attachment_eid }) => attachment_eid);
  function remove(file: ChosenFile) {
    toggle(file);
    onRemove(file);
    // `chosen` is still the list of this render, with the removed file in it: a length of 1 means
    // that none is left. Closing without a value confirms nothing.
    if (chosen.length === 1) close();
  }
  return (
    <CommonBottomSheet
      title="已选择的资源"
      modalMaxHeightScreenMultiply={0.5}
      dataSource={chosen}
      renderItem={(file) => (
        <ListRow
          left={!!file.icon_url && <FileIcon uri={file.icon_url} />}
          name={file.name}
          note={fileNote(file.type_desc, file.size)}
          right={<RemoveButton label={`删除${file.name}`} onPress={() => remove(file)} />}
        />
      )}
    >
      <SheetButton onPress={() => close('confirm')} />
    </CommonBottomSheet>
  );
}
