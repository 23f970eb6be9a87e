/*
 * Lists the lessons of a class by month and starts changes to many of them. BatchSelectLessonModal
 * decides the path: all lessons or those of a rule go straight to useBatchChanges, while choosing
 * by hand turns the list into one with ticks. In that mode a tap on a row toggles it instead of
 * opening it, and signed lessons are off. Months and Ticked pass the counts and the ticked ids
 * down to the headers and rows by context. After a change the mode ends and the list is loaded
 * again.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import type { SchoolClass } from '../../classes/SchoolClass';
import type { CardDeductions } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { PagedList } from '../../common/list/PagedList';
import { useChosen } from '../../common/sheet/useChosen';
import type { Lesson } from '../../lessons/Lesson';
import { BatchSelectLessonModal } from './BatchSelectLessonModal';
import { ClassAllLessonsHeader, Months } from './ClassAllLessonsHeader';
import { ClassLessonRow, isSigned, Ticked } from './ClassLessonRow';
import { useBatchChanges } from './useBatchChanges';
import { useClassLessons } from './useClassLessons';

interface Props {
  class_id?: number;
  class_type?: SchoolClass['type'];
  /** The class is deleted, or finished: it gets no more lessons. */
  delete?: boolean;
  close?: boolean;
  /** The cards that the class takes. */
  support_card_categories?: CardDeductions;
}

/**
 * Chosen lessons as they are listed by now. One that a colleague has deleted or signed since can't change any
 * more; others may stand in months that aren't shown.
 */
function openOf(
  chosen: Lesson[],
  { groups, query, next }: Pick<ReturnType<typeof useClassLessons>, 'groups' | 'query' | 'next'>,
) {
  const rows = groups.flatMap(({ list }) => list);
  // While more pages are to come, the list is known only up to its last row, so a chosen lesson
  // that starts later can't be judged as gone. With no further page there is no such bound.
  const end = (next && rows.at(-1)?.start_time) ?? Infinity;
  // Months written as YYYY-MM have a fixed width, so comparing them as text puts 09 before 10. An
  // empty query lets every month through.
  const isShown = ({ start_time }: Lesson) =>
    formatTime(start_time, 'YYYY-MM') >= query && start_time <= end;
  // A listed lesson takes the place of the one that was ticked, so changes work on its present
  // times. One that should be listed but isn't is dropped, and one outside the listed range stays
  // as it was ticked.
  return chosen
    .flatMap((one) => rows.find(({ id }) => id === one.id) ?? (isShown(one) ? [] : one))
    .filter((one) => !isSigned(one));
}

/** All lessons of a class, month by month, and what can be done with many of them at once. */
export default function ClassAllLessons({
  class_id = 0,
  class_type = 'group',
  support_card_categories = {},
  ...state
}: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const [isChoosing, setChoosing] = useState(false);
  // These are the lessons as they were at the tap. Everything below uses chosen instead, which is
  // worked out anew whenever the list changes.
  const { chosen: picked, toggle, clear } = useChosen<Lesson>();
  const list = useClassLessons(class_id);
  const { groups, query, next } = list;
  const chosen = useMemo(
    () => openOf(picked, { groups, query, next }),
    [picked, groups, query, next],
  );

  // Until a first lesson is known, or when it is read-only, the bar with the two buttons isn't
  // shown.
  const canChange = list.first && !list.first.read_only;

  const didSelectDate = useStable((month: string) => list.reload(month));
  // The memo keeps the context value the same object between renders; a new one each time would
  // redraw every header that reads it.
  const months = useMemo(() => {
    const counts = list.groups.map(({ period_str, total_count }) => [period_str, total_count]);
    return { counts: Object.fromEntries(counts), didSelectDate };
  }, [list.groups, didSelectDate]);
  // Undefined stands for no choosing at all, which differs from an empty list, where choosing has
  // begun with nothing ticked.
  const ticked = useMemo(
    () => (isChoosing ? chosen.map(({ id }) => id) : undefined),
    [isChoosing, chosen],
  );

  const { changeAll, changeSome, changeRule } = useBatchChanges({
    class_id,
    class_type,
    support_card_categories,
    area_type: list.first?.view_config?.area_type,
    // Stays at the month now listed when the change leaves the lessons in it; otherwise the list
    // starts over with an empty query.
    onChange(loading, isSameMonth) {
      setChoosing(false);
      list.reload(isSameMonth ? list.query : '', loading);
    },
  });

  async function change() {
    const wanted = await openModal(BatchSelectLessonModal, { class_id });
    // Closing the sheet without an answer changes nothing.
    if (!wanted) return;
    if (wanted === 'all') return changeAll();
    // With 'all' handled above, whatever isn't 'some' is a rule.
    if (wanted !== 'some') return changeRule(wanted);
    // Cancelling only leaves the mode and keeps the ticks, so they have to be cleared before
    // choosing begins again.
    clear();
    setChoosing(true);
  }
  function add() {
    // A finished class is reported first, even if it is deleted too. The flags are read from state
    // because delete is a reserved word and can't name a variable.
    if (state.close) return toast('班级已完结，不可操作');
    if (state.delete) return toast('班级已删除，不可操作');
    jumpPage(navigation, 'add_edit_lesson', {
      class_id,
      support_card_categories,
      didRefresh: () => list.reload('', false),
    });
  }

  return (
    <Page
      right={isChoosing && <HeaderButton plain title="取消" onPress={() => setChoosing(false)} />}
    >
      <Months value={months}>
        <Ticked value={ticked}>
          <PagedList
            {...list}
            open={isChoosing ? toggle : list.open}
            isOff={isChoosing ? isSigned : undefined}
            header={ClassAllLessonsHeader}
            row={ClassLessonRow}
            empty="暂无设置课节"
          />
        </Ticked>
      </Months>
      {isChoosing ? (
        <ChosenBar
          count={`已选择${chosen.length}课节`}
          title="批量修改..."
          onPress={() => (chosen.length ? changeSome(chosen) : toast('请选择要修改的课节'))}
        />
      ) : (
        canChange && (
          <BottomBar>
            <Button kind="secondary" title="批量操作" onPress={change} />
            <Button title="新增课节" onPress={add} />
          </BottomBar>
        )
      )}
    </Page>
  );
}
