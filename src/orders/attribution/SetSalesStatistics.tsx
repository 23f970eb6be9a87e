/*
 * Lets the user set what percentage of an order each seller is credited with, and hands the result
 * on. The shares live in state as typed text; ShareList and the tabs both go through change(),
 * which refills the numbers while the mode is 'average'. Submitting checks the text, compares what
 * the page opened with against what is saved now, and then either sends a request for a saved
 * order or gives the parts to the form that opened the page.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { mayBeDone } from '../../app/sender';
import { ask } from '../../common/ask';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Tabs } from '../../common/controls/Tabs';
import { isAsShown } from '../../common/form/isAsShown';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestReceiptOrderChangeAchievementsOrCommissions } from '../../settlement/ReceiptOrderApi';
import { partsOf } from '../note/useNoteAndSales';
import type { SavedOrder } from '../SavedOrder';
import { studentOrderchangeAchievements } from '../StudentOrderApi';
import { savedNow } from '../savedNow';
import {
  type Achievement,
  equalParts,
  isAverage,
  type Split,
  sentAchievement,
} from './Attribution';
import { type Share, ShareList } from './ShareList';

type Props = SavedOrder & {
  achievements?: Achievement[];
  /**
   * Takes the edited parts when `from` names neither kind of saved order, so no change request is
   * sent.
   */
  setSalesStatisticsAchievements?: (achievements: Achievement[]) => void;
};

const MODES = [
  { id: 'average', name: '业绩均分' },
  { id: 'custom', name: '自定义比例' },
] as const;

/** Splits an order among those who sold it, in equal parts or by hand. */
export default function SetSalesStatistics({
  achievements = [],
  setSalesStatisticsAchievements,
  ...order
}: Props) {
  const goBack = useGoBack();
  const [mode, setMode] = useState<Split>(isAverage(achievements) ? 'average' : 'custom');
  // `percent` becomes `typed` and `type` is dropped; submit puts both back. The initializer runs
  // once, so later changes to the prop don't overwrite what is being edited.
  const [shares, setShares] = useState<Share[]>(() =>
    achievements.map(({ percent, type, ...person }) => ({ ...person, typed: percent })),
  );

  // ShareList passes just the list and so keeps the mode, while the tabs pass the same list with a
  // new mode. In 'average' every number is replaced: taking one of two people at 50 away leaves
  // the other at 100. Switching to 'custom' keeps the equal parts as a starting point.
  function change(next: Share[], nextMode = mode) {
    const parts = equalParts(next.length);
    setMode(nextMode);
    setShares(
      nextMode === 'average'
        ? next.map((share, place) => ({ ...share, typed: parts[place] }))
        : next,
    );
  }

  const submit = useSubmit(async () => {
    // An empty text stops the submit, but '0' is a non-empty string and counts as set.
    const missing = shares.find(({ typed }) => !typed);
    if (missing) return toast(`请给${getUserNameStr(missing)}设置业绩归属比例`);
    // Summed in whole hundredths of a percent, so float errors can't tip an exact 100: 3333 + 3333
    // + 3334 is 10000. A sum below 100 passes without a question.
    const sum = shares.reduce((total, { typed }) => total + Math.round(Number(typed) * 100), 0);
    if (sum > 10_000 && !(await ask('百分比总和超过100%，确认提交？'))) return;

    const edited = shares.map(({ typed, ...person }) => ({
      ...person,
      percent: `${Number(typed)}`,
      type: mode,
    }));
    const achievement = sentAchievement(edited);
    const now = !mayBeDone() && (await savedNow(order));
    const theirs = now && sentAchievement(partsOf(now).achievements);
    // Compares the saved parts with those the page opened with, not with the edits. If isAsShown
    // refuses, nothing is sent and the page stays open.
    if (theirs && !isAsShown(sentAchievement(achievements), theirs, '业绩归属')) return;
    if (order.from === 'student_order_detail') {
      const { student_order_id } = order;
      await studentOrderchangeAchievements({ achievement, student_order_id });
    } else if (order.from === 'receipt_order_detail') {
      const { receipt_order_id } = order;
      await requestReceiptOrderChangeAchievementsOrCommissions({ achievement, receipt_order_id });
    } else setSalesStatisticsAchievements?.(edited);
    // Comes last, so a request that rejects leaves the page open with the typed numbers.
    goBack();
  });

  return (
    <Page right={<HeaderButton title="确定" onPress={submit} />}>
      <Tabs tabs={MODES} chosen={mode} onChange={(next) => change(shares, next)} />
      <Scroll>
        <ShareList
          shares={shares}
          onChange={change}
          unit="%"
          placeholder="未设置"
          max={100}
          fixed={mode === 'average'}
        />
      </Scroll>
    </Page>
  );
}
