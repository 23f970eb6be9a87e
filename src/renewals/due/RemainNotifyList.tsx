/*
 * Lists the cards that are due for renewal, page by page, and lets staff narrow them by class and
 * by class teacher. The chosen filters live in the list's query: the chips change it, the list
 * reloads, and the loader turns it into request parameters. The first reply also decides what
 * surrounds the rows, such as the comment and the settings button. A press on a row opens a menu
 * that leads to a reminder, a renewal or the details.
 */
import { useNavigation } from '@react-navigation/native';
import { omit } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { useEvent } from '../../app/events';
import { color, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useRenewal } from '../../cards/useRenewal';
import { type ChosenClass, SelectClassesModal } from '../../classes/SelectClassesModal';
import { chooseAction } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { PickedChip } from '../../common/controls/PickedChip';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { SelectTeachersModal } from '../../org/SelectTeachersModal';
import type { StaffMember } from '../../org/StaffMember';
import { type DueCard, requestStudentCardsRemainThreshold } from '../../students/StudentApi/cards';
import { DueCardCell } from './DueCardCell';

/**
 * RemainNotifySetting emits this after saving; the payload is undefined because listeners simply
 * load again.
 */
declare module '../../app/events' {
  interface AppEvents {
    /** Other cards are due from now on. */
    refresh_student_cards_remain_list: undefined;
  }
}

interface Filters {
  classes?: ChosenClass[];
  teachers?: StaffMember[];
}

/**
 * The default covers a filter that isn't set: the chip then gets an empty string.
 */
const namesOf = (rows: { name: string }[] = []) => rows.map(({ name }) => name).join('、');
const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id).join();

/** Students' cards that run out. */
export default function RemainNotifyList() {
  const navigation = useNavigation();
  const openModal = useModal();
  const renew = useRenewal();
  const list = usePagedList({
    query: {} as Filters,
    size: 40,
    // A filter that isn't set leaves its parameter out altogether. Classes with ids 3 and 8 are
    // sent as class_ids "3,8".
    load: (paging, loading, { classes, teachers }) =>
      requestStudentCardsRemainThreshold(
        {
          ...paging,
          ...(classes && { class_ids: idsOf(classes) }),
          ...(teachers && { teacher_ids: idsOf(teachers) }),
        },
        loading,
      ),
    rows: ({ student_cards = [] }) => student_cards,
    id: ({ id }: DueCard) => id,
    open: (card) => {
      const { id: student_card_id, student } = card;
      // For a read-only card the spread adds nothing, which leaves just the two entries that look
      // things up.
      return chooseAction({
        ...(!card.read_only && {
          提醒续费: () => jumpPage(navigation, 'send_notify_setting', { student_card_id }),
          办理续费: () => renew(card),
        }),
        学员信息: () => jumpPage(navigation, 'student_detail', { student_id: student?.id }),
        查看详情: () =>
          jumpPage(navigation, 'student_card_detail', { student_card_id, is_show_noti: true }),
      });
    },
  });
  const { first, query } = list;
  // The empty query drops the filters too, so the list starts over with every due card under the
  // new thresholds.
  useEvent('refresh_student_cards_remain_list', () => list.reload({}, false));

  /** An empty choice is none. */
  const change = (changed: Filters) => {
    // Reads just the first pair, so a caller must pass exactly one filter, and its value must be
    // an array.
    const [[key, chosen]] = Object.entries(changed);
    // An emptied filter loses its key instead of staying as an empty array. With both filters set,
    // change({ classes: [] }) leaves a query of teachers alone.
    list.reload(chosen.length ? { ...query, ...changed } : omit(query, [key as keyof Filters]));
  };
  async function chooseClasses() {
    const classes = await openModal(SelectClassesModal, { filters: true, chosen: query.classes });
    // An empty array is truthy and clears the filter, while a picker that gives nothing back
    // leaves the query as it was.
    if (classes) change({ classes });
  }
  async function chooseTeachers() {
    const teachers = await openModal(SelectTeachersModal, { chosen: query.teachers });
    if (teachers) change({ teachers });
  }

  // Counting keys is enough because change() removes a filter that has been emptied.
  const isFiltered = Object.keys(query).length > 0;
  // A set filter keeps the chips on screen even if the reply has no comment, and a set teacher
  // filter keeps its own chip, so a choice that finds no cards can still be undone.
  return (
    <Page
      right={
        first &&
        !first.read_only && (
          <HeaderButton
            quiet
            title="设置"
            onPress={() => jumpPage(navigation, 'remain_notify_setting')}
          />
        )
      }
    >
      {(!!first?.comment || isFiltered) && (
        <View style={[layout.column, styles.top]}>
          {!!first?.comment && <Text style={styles.comment}>{first.comment}</Text>}
          <View style={styles.chips}>
            <PickedChip
              title="班级"
              value={namesOf(query.classes)}
              onPress={chooseClasses}
              onClear={() => change({ classes: [] })}
            />
            {(first?.show_teacher_filter || query.teachers) && (
              <PickedChip
                title="班级老师"
                value={namesOf(query.teachers)}
                onPress={chooseTeachers}
                onClear={() => change({ teachers: [] })}
              />
            )}
            {isFiltered && (
              <CustomButton style={styles.reset} hitSlop={12} onPress={() => list.reload({})}>
                <Text style={styles.blue}>重置</Text>
              </CustomButton>
            )}
          </View>
        </View>
      )}
      <PagedList {...list} row={DueCardCell} textAt={72} empty="暂无待续费课卡" />
    </Page>
  );
}

/**
 * The column is already padded by 20, so the comment and the reset button add what is left of
 * space.text.
 */
const styles = StyleSheet.create({
  top: { gap: 8, paddingHorizontal: 20, paddingTop: 4, paddingBottom: 4 },
  comment: { ...text.small, paddingHorizontal: space.text - 20 },
  chips: { height: 38, gap: 8, flexDirection: 'row', alignItems: 'center' },
  reset: { marginLeft: 'auto', paddingRight: space.text - 20 },
  blue: { ...text.bodyName, color: color.blue },
});
