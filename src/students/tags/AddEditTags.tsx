/*
 * Edits a student's tags in local state and sends them only on saving. Tags are added by typing or
 * by tapping a chip of the org's tags, and removed by tapping again or through the menu on a
 * chosen chip. Two lists are kept: chosen is what the user sees, given is the starting point it is
 * compared with. Saving first takes what is still typed, then reads the student's present tags,
 * merges the user's own changes into them and sends the result. Renames and deletions made on the
 * tag list arrive as events meanwhile.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { CustomButton } from '../../app/CustomButton';
import { useEvent } from '../../app/events';
import { color, text } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { chooseAction } from '../../common/choose';
import { Arrow } from '../../common/controls/Arrow';
import { CancelButton } from '../../common/controls/CancelButton';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { keepTheirChoice } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import { getStudentsProfile } from '../StudentApi/record';
import { getStudentOrgTags, requestUpdateStudentTags, tagsAfter } from '../StudentApi/tags';
import { TagChip } from './TagChip';

interface Props {
  student_id: number;
  student_tags: string[];
}

/**
 * The input counts characters before take removes the spaces, so a tag typed with spaces ends up
 * shorter than this.
 */
const LONGEST = 20;

/** Chooses a student's tags from those of the org, or new ones. */
export default function AddEditTags({ student_id, student_tags }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  // Follows only renames and deletions, not the user's choices: the difference between given and
  // chosen is what the user changed.
  const [given, setGiven] = useState(student_tags);
  const [chosen, setChosen] = useState(student_tags);
  const [typed, setTyped] = useState('');
  const { data } = useLoad(getStudentOrgTags);

  useEvent('student_tag_changed', (changed) => {
    // Both lists must follow. If chosen alone lost a deleted tag, the difference from given would
    // look like a choice of the user's.
    for (const set of [setGiven, setChosen]) set((before) => tagsAfter(before, changed));
  });

  /** What is typed counts once it is left, or saved. */
  function take() {
    // Inner spaces go as well: " 钢琴 五级 " becomes 钢琴五级. A blank tag, or one already chosen, leaves
    // the list as it is, so a second call for the same text adds nothing.
    const tag = typed.replaceAll(' ', '');
    const tags = tag.trim() && !chosen.includes(tag) ? [...chosen, tag] : chosen;
    setTyped('');
    setChosen(tags);
    return tags;
  }
  // A tag switched on goes to the end, so the chips stand in the order of choosing.
  const toggle = (tag: string) =>
    setChosen(chosen.includes(tag) ? chosen.filter((one) => one !== tag) : [...chosen, tag]);

  const save = useSubmit(async () => {
    // The returned list has to be used here, because setChosen doesn't change the outer chosen
    // until the next render; a tag still in the input would be lost.
    const chosen = take();
    const { student } = await getStudentsProfile({ student_id }, LOADING);
    // Merges against the tags just read, so that a colleague's changes survive. Given 考级 and 老生,
    // with 周末班 added by the user and 老生 and 过敏 now on the server, the result is 老生, 过敏, 周末班.
    const tags = keepTheirChoice(chosen, given, student?.tags ?? [], String);
    await requestUpdateStudentTags({ student_id, tags });
    // Reached only when the update has succeeded; a failed request leaves the page open with the
    // choices intact.
    goBack();
  });

  return (
    <Page
      title={student_tags.length ? '修改标签' : '添加标签'}
      left={<CancelButton />}
      right={<HeaderButton title="保存" onPress={save} />}
    >
      <Scroll>
        <Card>
          <TextInput
            style={[text.row, styles.input]}
            value={typed}
            placeholder="新增标签"
            placeholderTextColor={color.hint}
            maxLength={LONGEST}
            returnKeyType="done"
            onChangeText={setTyped}
            onEndEditing={take}
          />
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.chosen}
            contentContainerStyle={styles.line}
          >
            {chosen.map((tag) => (
              <TagChip
                key={tag}
                tag={tag}
                chosen
                onPress={() => chooseAction({ 删除: () => toggle(tag) })}
              />
            ))}
          </ScrollView>
        </Card>
        {!!data?.tags?.length && (
          <Card>
            <View style={styles.heading}>
              <Text style={[text.name, styles.title]}>所有标签</Text>
              <CustomButton
                style={styles.manage}
                hitSlop={10}
                hideShadowView
                onPress={() => jumpPage(navigation, 'tag_list')}
              >
                <Text style={text.small}>管理标签</Text>
                <Arrow />
              </CustomButton>
            </View>
            <View style={styles.tags}>
              {data.tags.map((tag) => (
                <TagChip
                  key={tag}
                  tag={tag}
                  chosen={chosen.includes(tag)}
                  onPress={() => toggle(tag)}
                />
              ))}
            </View>
          </Card>
        )}
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  input: { height: 24 },
  /** As high without any: the tags below stay under the finger. */
  chosen: { height: 48 },
  line: { gap: 8, alignItems: 'flex-end' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 12 },
  heading: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  manage: { gap: 4, flexDirection: 'row', alignItems: 'center' },
});
