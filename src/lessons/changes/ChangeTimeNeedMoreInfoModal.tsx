/*
 * Offers two ranges for a new time, the lesson alone or the later repeated ones as well, and
 * closes with the `change_lesson` of the row that was tapped. The title spells out the repetition,
 * and the second row names the time that would be set.
 */
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { Range } from '../LessonApi/changing';
import type { LessonRecurrence } from '../LessonApi/scheduling';
import { oftenOf, weekdaysOf } from '../repeatTexts';

/**
 * Partial, as only a weekly rule has its weekdays put into words; other frequencies show the
 * interval text alone.
 */
type Rule = Partial<Pick<LessonRecurrence, 'freq' | 'interval' | 'byweekday'>>;

/**
 * The cancel button closes without a value, which tells the caller that no range was chosen.
 */
interface Props extends Closable<{ change_lesson: Range }> {
  /** How the lesson repeats. */
  rule: Rule;
  /** "18:00-19:30" */
  time: string;
}

/** Asks whether the later lessons that repeat with this one get its new time, too. */
export const ChangeTimeNeedMoreInfoModal = ({ rule, time, close }: Props) => (
  <CommonBottomSheet
    title={`${often(rule)}重复，是否修改后续重复课节的时间`}
    hiddenTopRightCloseBtn
    dataSource={[
      { change_lesson: 'current', name: '只修改此课节' } as const,
      { change_lesson: 'after', name: `同时修改后续重复课节为${time}` } as const,
    ]}
    renderItem={({ name, change_lesson }) => (
      <OptionRow chosen={false} name={name} onPress={() => close({ change_lesson })} />
    )}
  >
    <SheetButton kind="quiet" title="取消" onPress={() => close()} />
  </CommonBottomSheet>
);

/** "每2周的周一、周三" */
const often = (rule: Rule) =>
  rule.freq === 'WEEKLY' ? `${oftenOf(rule)}的${weekdaysOf(rule)}` : oftenOf(rule);
