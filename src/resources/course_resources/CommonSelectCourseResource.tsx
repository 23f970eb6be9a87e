/*
 * Lets the user walk down through the course resources and gather files on the way. `useLevels`
 * holds the stack of opened levels, and `useChosen` holds the files apart from it, so going back
 * or into another topic loses none of them. Each tap turns a `CourseFile` into a `ChosenFile` that
 * carries the eid of its topic. Confirming sends the whole choice as an event and leaves the page.
 */
import { StyleSheet, View } from 'react-native';
import { emit } from '../../app/events';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useStable } from '../../app/useStable';
import { Loaded } from '../../common/load/Loaded';
import { useChosen } from '../../common/sheet/useChosen';
import { type ChosenFile, chosenFile } from './ChosenFile';
import { LevelRows } from './LevelRows';
import { SelectCourseResourceBottomView } from './SelectCourseResourceBottomView';
import { useLevels } from './useLevels';

/** Picks files out of the org's course resources, from as many topics as it takes. */
export default function CommonSelectCourseResource() {
  const leave = useGoBack();
  const { loaded, levels, back, ...opens } = useLevels();
  // Compared by `attachment_eid`, because `chosenFile` builds a new object on each tap; by
  // identity, a second tap would not find the file to take it out.
  const { chosen, toggle } = useChosen<ChosenFile>([], ({ attachment_eid }) => attachment_eid);

  // The sheet of chosen files stays open while they change.
  const remove = useStable(toggle);
  const confirm = useStable(() => {
    emit('select_course_resources_confirm', chosen);
    leave();
  });

  // Going back closes the deepest level first and leaves the page only from the last one.
  return (
    <Page
      title="课程资源管理"
      name={levels.at(-1)?.title}
      onBack={() => (levels.length > 1 ? back() : leave())}
    >
      <View style={styles.levels}>
        <Loaded {...loaded}>
          {() =>
            levels.map((level, depth) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a level is its depth; those under it keep their place
              <View key={depth} style={depth < levels.length - 1 ? styles.covered : styles.levels}>
                <LevelRows
                  {...opens}
                  level={level}
                  isChosen={(file) =>
                    chosen.some((one) => one.attachment_eid === file.attachment_eid)
                  }
                  toggle={(file, { course_topic_eid }) =>
                    toggle(chosenFile(file, course_topic_eid))
                  }
                />
              </View>
            ))
          }
        </Loaded>
      </View>
      <SelectCourseResourceBottomView
        selected_list={chosen}
        onRemove={remove}
        confirmSelect={confirm}
      />
    </Page>
  );
}

/**
 * Covered levels are hidden but stay mounted, so their components keep their state until the user
 * comes back to them.
 */
const styles = StyleSheet.create({ levels: { flex: 1 }, covered: { display: 'none' } });
