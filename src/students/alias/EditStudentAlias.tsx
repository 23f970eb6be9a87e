/*
 * Edits a student's aliases as a list of text rows and saves them as a whole. Until the first edit
 * the rows show what the server sent; from then on a local copy replaces it, until a reload
 * succeeds. Saving fetches the profile once more, so that aliases changed elsewhere in the
 * meantime can be taken into account.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { LOADING } from '../../app/api';
import { text } from '../../app/look';
import { IS_IOS } from '../../app/NativeUtils/system';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { TextInput } from '../../app/TextInput';
import { AddRow } from '../../common/controls/AddRow';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { keepTheirRows } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { editAlias, getStudentsProfile } from '../StudentApi/record';

/** The other names that a student is known by. */
export default function EditStudentAlias({ student_id = 0 }: { student_id?: number }) {
  const goBack = useGoBack();
  // Undefined means untouched, which differs from an empty list: that one means the user removed
  // every alias.
  const [changed, setChanged] = useState<string[]>();
  const profile = useLoad(
    async (loading) => {
      // Awaited before the edits are dropped, so a failed reload leaves them in place.
      const reply = await getStudentsProfile({ student_id }, loading);
      setChanged(undefined); // whoever pulls the page down wants what the server has
      return reply;
    },
    { again: false },
  );
  const aliases = changed ?? profile.data?.student?.aliases ?? [];

  const save = useSubmit(async () => {
    // Drops rows left blank, such as one just added. The others are sent as typed, with any spaces
    // around them.
    const written = aliases.filter((alias) => alias.trim());
    // `editAlias` sends the full list, so what the page loaded may be out of date by now. The
    // merge gets three lists: the user's, the one the page began with and the server's current
    // one.
    const { student: now } = await getStudentsProfile({ student_id }, LOADING);
    const given = profile.data?.student;
    await editAlias({
      student_id,
      aliases: keepTheirRows(written, given?.aliases, now?.aliases),
    });
    // Reached only when both requests went through; after a failure the page stays open with the
    // edits.
    goBack();
  });

  // The save button needs loaded data; without it, `save` would have no starting list to compare
  // with.
  return (
    <Page right={profile.data && <HeaderButton title="确定" onPress={save} />}>
      <Loaded {...profile}>
        {() => (
          <Scroll refreshing={profile.refreshing} pull={profile.pull}>
            <Rows>
              {aliases.map((alias, place) => (
                <Row
                  // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells equal names apart
                  key={place}
                  left={
                    <RemoveButton
                      label={`删除${alias}`}
                      onPress={() => setChanged(aliases.toSpliced(place, 1))}
                    />
                  }
                >
                  <TextInput
                    style={[text.row, styles.input]}
                    value={alias}
                    accessibilityLabel={`别名${place + 1}`}
                    autoFocus={IS_IOS && !alias}
                    returnKeyType="done"
                    onChangeText={(typed) => setChanged(aliases.with(place, typed))}
                  />
                </Row>
              ))}
              <AddRow title="添加别名" onPress={() => setChanged([...aliases, ''])} />
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * With `minWidth` 0 a long alias can't force the field wider than the row leaves room for.
 */
const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, paddingVertical: 16 },
});
