/*
 * Searches students by keyword and gathers the chosen ones under the results. The found list
 * changes with each search, while the chosen list is kept apart from it, and outside the
 * component, as whole students. Rows and the people below both change that one list, and send
 * turns it into the answer.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '../../../app/look';
import { Avatar } from '../../../common/controls/Avatar';
import { OptionRow } from '../../../common/controls/OptionRow';
import { Rows } from '../../../common/controls/Rows';
import { SearchField } from '../../../common/search/SearchField';
import { useSearch } from '../../../common/search/useSearch';
import { ChosenPeople } from '../../../common/sheet/ChosenPeople';
import { searchStudentsForAgent } from '../AgentApi';
import type { AgentStudent } from '../AgentResponse';
import type { ViewProps } from '../DynamicRenderer';
import { useKept } from '../useKept';
import { AnswerCard } from './AnswerCard';
import { Nothing } from './Nothing';

/**
 * Without a picture the first character of the name stands in: "小明" gives "mlocal_image=小".
 * Without a name it is "?", as for those who were preselected.
 */
const avatarOf = ({ avatar, name }: AgentStudent) => avatar || `mlocal_image=${name?.[0] ?? '?'}`;

/** Finds students. Those chosen stay in sight, whatever is searched next. */
export function StudentPicker({ content, context, kept, onAction }: ViewProps<'student_picker'>) {
  const { title = '选择学员', allow_multiple, filter = {}, preselected_ids = [] } = content;
  // Preselected students come as bare ids. They count only when nothing was kept from before.
  const [chosen, setChosen] = useKept<AgentStudent[]>(
    kept,
    preselected_ids.map((id) => ({ id })),
  );
  const search = useSearch(async (keyword) => {
    // Blank input asks nothing and finds nobody.
    if (!keyword.trim()) return [];
    // A class in the filter goes before the one the assistant was opened on.
    const { class_id = context.class_id, exclude_ids } = filter;
    const reply = searchStudentsForAgent({ keyword, class_id, exclude_ids });
    // A failed search ends like one that found nobody, so the rows don't stay at "搜索中...".
    return (await reply.catch(() => undefined))?.students ?? [];
  });
  // The line in place of rows depends on both: no text asks for input, text without a found list
  // means still searching, and an empty list means nobody was found.
  const { text, found } = search;

  // Compares ids, since the same student comes as a new object from each search.
  const isChosen = ({ id }: AgentStudent) => chosen.some((one) => one.id === id);
  // Needs no more than the id, so the people below the rows can use it as well.
  const remove = ({ id }: { id: number }) => setChosen(chosen.filter((one) => one.id !== id));
  function choose(student: AgentStudent) {
    // With one allowed, a tap replaces the choice, and a second tap on the same student leaves it.
    // Taking it back is done below the rows.
    if (!allow_multiple) setChosen([student]);
    else if (isChosen(student)) remove(student);
    else setChosen([...chosen, student]);
  }
  const send = () =>
    onAction({
      type: 'selection',
      component_type: 'student_picker',
      selected_ids: chosen.map(({ id }) => id),
      selected_data: chosen.filter(({ name }) => name), // of those given, only the ids are known
    });

  // With nobody chosen, onPress is undefined and AnswerCard draws no button. One chosen gives
  // "确定", two give "确定(2人)".
  return (
    <AnswerCard
      title={title}
      above={
        <View style={styles.search}>
          <SearchField
            {...search}
            onCard
            placeholder={content.search_placeholder || '搜索学员姓名/手机号'}
          />
        </View>
      }
      highest={200}
      below={
        chosen.length > 0 && (
          <View style={styles.chosen}>
            <ChosenPeople
              people={chosen.map((one) => ({ ...one, avatar_uri: avatarOf(one) }))}
              onPress={remove}
            />
          </View>
        )
      }
      submit={chosen.length > 1 ? `确定(${chosen.length}人)` : '确定'}
      onPress={chosen.length ? send : undefined}
    >
      {!found?.length && (
        <Nothing
          text={!text ? '请输入学员姓名或手机号搜索' : found ? '未找到相关学员' : '搜索中...'}
        />
      )}
      <Rows bare>
        {found?.map((student) => (
          <OptionRow
            key={student.id}
            left={<Avatar size={40} uri={avatarOf(student)} />}
            name={student.name}
            note={student.phone}
            several={allow_multiple}
            chosen={isChosen(student)}
            onPress={() => choose(student)}
          />
        ))}
      </Rows>
    </AnswerCard>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.inside, paddingBottom: 8, flexDirection: 'row' },
  chosen: { paddingTop: 12 },
});
