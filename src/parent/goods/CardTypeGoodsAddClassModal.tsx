/*
 * Lets the user tick classes on a bottom sheet and closes with the selection. `useChosen` holds
 * the ticks, starting from those made before, while `useModalData` fetches the classes to show.
 * Searching asks the server by keyword instead of filtering the loaded rows, and the ticks are
 * kept apart from either list.
 */
import type { Closable } from '../../app/useModal';
import { CommonClassInfoView } from '../../classes/CommonClassInfoView';
import type { SchoolClass } from '../../classes/SchoolClass';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { useModalData } from '../../common/sheet/useModalData';
import { requestCardTypeClass, requestSearchForCardTypeClasses } from './CardTypeGoodsApi';

interface Props extends Closable<SchoolClass[]> {
  card_type_id: number;
  /**
   * Where the selection starts. `close` receives the full selection, not just what was added.
   */
  chosen: SchoolClass[];
}

/** Picks some of the classes that a card type can pay. */
export function CardTypeGoodsAddClassModal({ card_type_id, chosen: before, close }: Props) {
  const { chosen, isChosen, toggle } = useChosen(before);
  const reply = useModalData(() => requestCardTypeClass({ card_type_id }));
  // Comes after both hooks, because React needs them to run in the same order on each render.
  if (!reply) return null;
  return (
    <CommonBottomSheet
      title="选择班级"
      dataSource={reply.list ?? []}
      searchPlacehold="搜索班级"
      searchRefresh={async (kw) =>
        (await requestSearchForCardTypeClasses({ card_type_id, kw })).list ?? []
      }
      renderItem={(row) => (
        <OptionRow several chosen={isChosen(row)} onPress={() => toggle(row)}>
          <CommonClassInfoView classInfo={row} badge />
        </OptionRow>
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
