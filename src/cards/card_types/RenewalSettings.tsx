/*
 * Shows how many prices and upgrades parents can choose from when renewing, and opens a sheet to
 * change either. Both presses work alike: the current list is fetched, an empty one ends in a
 * toast, and otherwise the sheet opens with it. The counts come from `detail`, so after a saved
 * change `reload` has to bring a new one.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import type { CardType } from '../CardType';
import {
  type CardTypeDetailInfo,
  getCardTypeVisibleUpgradeList,
  requestCardTypeSpecs,
} from '../CardTypeApi';
import { SetVisibleSpec } from './SetVisibleSpec';
import { SetVisibleUpgrade } from './SetVisibleUpgrade';

interface Props {
  detail: CardTypeDetailInfo;
  card_type: CardType;
  reload: () => void;
}

/** What parents can choose when they renew by themselves. */
export function RenewalSettings({ detail, card_type, reload }: Props) {
  // A missing count is shown as 0.
  const { visible_specs_count = 0, visible_upgrade_card_type_count = 0 } = detail;
  const { id: card_type_id, category } = card_type;
  const openModal = useModal();

  // The list is fetched on each press, so the sheet starts with the present ticks. Pressing again
  // meanwhile must not open a second sheet, whose older ticks could overwrite the first one's.
  const chooseSpecs = useOneAtATime(async () => {
    const { list = [] } = await requestCardTypeSpecs({ card_type_id });
    if (!list.length) return toast('该课卡暂无收费标准');
    // The sheet answers true only after it has saved; closed without that, nothing is reloaded.
    if (await openModal(SetVisibleSpec, { card_type_id, specs: list })) reload();
  });
  // Its row is shown only if `show_card_upgrade` is set and the card is not a `fee` one.
  const chooseUpgrades = useOneAtATime(async () => {
    const { list = [] } = await getCardTypeVisibleUpgradeList({ card_type_id });
    if (!list.length) return toast('暂无可升级的课卡');
    if (await openModal(SetVisibleUpgrade, { card_type_id, card_types: list })) reload();
  });

  return (
    <>
      <FormNote>学员/家长自主续费设置</FormNote>
      <Rows>
        <ListRow title="可见收费标准" value={`${visible_specs_count}个`} onPress={chooseSpecs} />
        {detail.show_card_upgrade && category !== 'fee' && (
          <ListRow
            title="可升级的课卡"
            value={`${visible_upgrade_card_type_count}个`}
            onPress={chooseUpgrades}
          />
        )}
      </Rows>
    </>
  );
}
