import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { editRewardPointSettings, getRewardPointSettings } from '../RewardPointApi';
import type { RuleCells, RuleKey } from '../RewardPointRule';

export const MOST = 99_999;

/** A rule that the org has never touched may be missing. */
const OFF: RuleCells['share_moments'] = { opened: false, point: 0 };

/** What is wrong with a rule's number, if anything is: it counts from 1. */
export const isRight = (typed: string) => {
  if (!typed) toast('参数不能为空！');
  else if (!Number(typed)) toast('非法参数！');
  return Number(typed) > 0;
};

/** The org's rules for points. Each change is saved at once. */
export function usePointRules() {
  const openModal = useModal();
  const loaded = useLoad(getRewardPointSettings, { of: 'reward_point_setting' });
  const cellOf = (key: RuleKey) => loaded.data?.reward_point_setting.cells?.[key] ?? OFF;

  async function save(change: Parameters<typeof editRewardPointSettings>[0]) {
    const fresh = await editRewardPointSettings(change);
    loaded.change(() => fresh);
  }
  const saveCell = <Key extends RuleKey>(key: Key, cell: RuleCells[Key]) =>
    save({ cells: { [key]: cell } });

  /** Asks for a rule's number, and switches it on with it. */
  const askPoint = (key: Exclude<RuleKey, 'share_moments'>, title: string) =>
    openModal(CommonAlertInput, {
      title,
      text: `${cellOf(key).point || ''}`,
      keyboardType: 'number-pad',
      max: MOST,
      isEnableEmpty: true,
      async onConfirm(typed, close) {
        if (!isRight(typed)) return;
        await saveCell(key, { opened: true, point: Number(typed) });
        close();
      },
    });

  /** A rule that has no number yet is asked for one before it is on. */
  const toggle = useSubmit(async (key: RuleKey, opened: boolean, ask: () => unknown) => {
    const now = await loaded.latest();
    if (!now) return;
    const cell = now.reward_point_setting.cells?.[key] ?? OFF;
    if (opened && !cell.point) ask();
    else await saveCell(key, { ...cell, opened });
  });

  return { ...loaded, cellOf, save, saveCell, askPoint, toggle };
}
