/*
 * Lists missed lessons, lets the user tick them and then arranges their make-up. Tapping a row
 * toggles it in the chosen ones, which can be looked through and thinned out in a sheet before
 * they are confirmed. With a lesson_id the students join that lesson and the page goes back.
 * Without one, the user first picks between joining an existing lesson and adding a new one, and
 * the students travel on to the next page.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { chooseAction } from '../../common/choose';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { DownMark } from '../../common/controls/DownMark';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { useChosen } from '../../common/sheet/useChosen';
import { getMakeupsNoSignLessons, type NoSignLesson } from '../../lessons/LessonApi/makeups';
import { ChosenMissesSheet } from './ChosenMissesSheet';
import { keyOf, studentsOf } from './Miss';
import { ChosenMisses, MissCell } from './MissCell';
import { useMakeUpIn } from './useMakeUpIn';
import { ALL, type MissFilters, namesIn, paramsOf, useMissFilters } from './useMissFilters';

interface Props {
  /** The lesson in which they are made up; without one that is arranged next. */
  lesson_id?: number;
}

/** Chooses missed lessons that are to be made up. */
export default function SelectWaitMakeupLessonStudent({ lesson_id = 0 }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const goBack = useGoBack();
  const makeUpIn = useMakeUpIn();
  // Choices are compared by lesson and student together, so one lesson missed by two students
  // makes two separate choices.
  const { chosen, isChosen, toggle } = useChosen<NoSignLesson>([], (miss) =>
    keyOf(miss as NoSignLesson),
  );
  const { query, ...list } = usePagedList({
    size: 40,
    query: {} as MissFilters,
    // A lesson_id of 0 spreads to nothing, so the request carries the field only when there is a
    // lesson.
    load: (paging, loading, filters) =>
      getMakeupsNoSignLessons(
        { ...paging, ...(lesson_id && { lesson_id }), ...paramsOf(filters) },
        loading,
      ),
    // A reply without the list counts as an empty page.
    rows: ({ no_sign_lessons = [] }) => no_sign_lessons,
    id: keyOf,
    open: toggle,
  });
  // Changing the filters reloads the rows, but nothing here clears the chosen ones, so a choice
  // can span several filters.
  const filters = useMissFilters(query, list.reload);
  const names = namesIn(query);
  const remove = useStable(toggle);

  // The misses come in as an argument because the sheet returns its own remainder. The chosen list
  // that look closed over still holds the ones removed there.
  const confirm = useSubmit(async (misses: NoSignLesson[]) => {
    if (!misses.length) return toast('请选择要补课的学员');
    const students = studentsOf(misses);
    if (lesson_id) {
      // If the students did not get in, the page stays open with its choices for another try.
      if (await makeUpIn(lesson_id, students)) goBack();
      return;
    }
    // The origin goes along so that useLeaveArranged can later return to the make-up list instead
    // of one step back.
    const to = { students, from: 'select_wait_makeup_lesson' } as const;
    chooseAction({
      跟班补课: () => jumpPage(navigation, 'select_lesson', { ...to, type: 'make_up_lesson' }),
      单独补课: () => jumpPage(navigation, 'add_makeup_lesson', to),
    });
  });
  const title = lesson_id ? '完成' : '去安排时间';
  // The sheet resolves with the misses to confirm; when it is dismissed, nothing is submitted.
  const look = async () => {
    const rest = await openModal(ChosenMissesSheet, { misses: chosen, onRemove: remove, title });
    if (rest) confirm(rest);
  };

  // The provider has to enclose the list, as the rows learn from it whether they are ticked. With
  // nothing chosen the bar gets no onLook, yet its button still works and leads to the toast in
  // confirm.
  return (
    <Page title={lesson_id ? '选择补课中学员' : '选择要补课的学员'}>
      <View style={[layout.column, styles.filters]}>
        <Filter name={query.tag || ALL} isOn={!!query.tag} onPress={filters.chooseTag} />
        <Filter
          name={names || LocalizedString('筛选')}
          isOn={!!names}
          onPress={filters.chooseWhose}
        />
      </View>
      <ChosenMisses value={isChosen}>
        <PagedList {...list} query={query} row={MissCell} textAt={52} empty="暂无数据" />
      </ChosenMisses>
      <ChosenBar
        count={chosen.length}
        onLook={chosen.length ? look : undefined}
        title={title}
        onPress={() => confirm(chosen)}
      />
    </Page>
  );
}

interface FilterProps {
  name: string;
  isOn: boolean;
  onPress: () => void;
}

/**
 * Long lists of names are cut to one line, and the name may shrink so that the mark beside it
 * keeps its place.
 */
const Filter = ({ name, isOn, onPress }: FilterProps) => (
  <CustomButton style={styles.filter} onPress={onPress}>
    <Text style={[text.bodyName, styles.name, isOn && styles.on]} numberOfLines={1}>
      {name}
    </Text>
    <DownMark ink={isOn ? color.blue : undefined} />
  </CustomButton>
);

const styles = StyleSheet.create({
  filters: { height: 44, paddingHorizontal: 20, flexDirection: 'row' },
  filter: { flex: 1, gap: 6, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  name: { flexShrink: 1 },
  on: { color: color.blue },
});
