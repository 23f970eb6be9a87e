/*
 * Asks which lessons of a class should change and closes with the answer. The fetched repeat rules
 * are listed between two fixed rows, one for all lessons and one for ticking them by hand. The
 * fixed rows are plain strings and the rules are objects, so the type of a row tells how to draw
 * it, and the row itself is what the caller gets back.
 */
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { ClassFacts } from '../../classes/ClassFacts';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { useModalData } from '../../common/sheet/useModalData';
import { getLessonRecurrences, type LessonRecurrence } from '../../lessons/LessonApi/scheduling';
import { oftenOf, weekdaysOf } from '../../lessons/repeatTexts';

/**
 * 'all' and 'some' are the fixed answers; anything else is the whole rule, not just its id.
 */
interface Props extends Closable<LessonRecurrence | 'all' | 'some'> {
  class_id: number;
}

/** Asks which lessons of a class are to change: all, those of a rule, or some to be ticked. */
export function BatchSelectLessonModal({ class_id, close }: Props) {
  const reply = useModalData(() => getLessonRecurrences({ class_id }));
  // The sheet isn't drawn until there is a reply, so the fixed rows never appear alone before the
  // rules. A reply without rules still gives both of them.
  if (!reply) return null;
  return (
    <CommonBottomSheet
      title="选择要编辑的课节"
      dataSource={['all' as const, ...(reply.lesson_recurrence ?? []), 'some' as const]}
      renderItem={(row) =>
        typeof row === 'string' ? (
          <OptionRow heavy chosen={false} name={NAMES[row]} onPress={() => close(row)} />
        ) : (
          <OptionRow chosen={false} name={timesOf(row)} onPress={() => close(row)}>
            <Text style={text.small}>{spanOf(row)}</Text>
            {!!(row.teacher_name || row.classroom?.name) && (
              <ClassFacts teacher_name={row.teacher_name} classroom={row.classroom} />
            )}
          </OptionRow>
        )
      }
    />
  );
}

/**
 * The keys are the very strings that stand in the list, so a row finds its own name.
 */
const NAMES = { all: '全部课节', some: '手动选择课节' };

/** "每周的周一、周三18:00-19:30" */
const timesOf = (rule: LessonRecurrence) =>
  `${oftenOf(rule)}的${weekdaysOf(rule)}${formatTime(rule.dtstart, 'HH:mm')}-${formatTime(rule.lesson_et, 'HH:mm')}`;

const DAY = 'YYYY年MM月DD日';

/**
 * An end date wins over a number of repeats. With neither, a repeat_count of 10 reads 重复10次结束, and
 * 0 or none means the rule never ends.
 */
function endOf({ until, repeat_count }: LessonRecurrence) {
  if (until) return `至${formatTime(until, DAY)}`;
  return repeat_count ? `重复${repeat_count}次结束` : '永不结束';
}
/**
 * Gives only the days the rule runs from and to; its hours are already in the row's name.
 */
const spanOf = (rule: LessonRecurrence) => `${formatTime(rule.dtstart, DAY)}开始（${endOf(rule)}）`;
