/*
 * Draws the last step of the way that `useLevels` keeps: course resources, topics, or files in
 * sections, chosen by `level.name`. Presses on resources, topics and directories go to the opening
 * functions from that hook, which may add a further level. Presses on files go to `toggle`, while
 * `isChosen` decides what the disc shows. Nothing is held in state here, so the caller has to pass
 * a new level or a new answer from `isChosen` for the rows to change.
 */
import FolderOpen from 'lucide-react-native/icons/folder-open';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { fileNote, formatSizeUnits, isChoosable } from './ChosenFile';
import { CourseCover } from './CourseCover';
import type { CourseFile } from './CourseResourceApi';
import { FileIcon } from './FileIcon';
import type { Level, Section, useLevels } from './useLevels';

interface Props
  extends Pick<ReturnType<typeof useLevels>, 'openResource' | 'openTopic' | 'openDirectory'> {
  level: Level;
  isChosen: (file: CourseFile) => boolean;
  toggle: (file: CourseFile, section: Section) => void;
}

/**
 * Keyed by `Level['name']`, so a new kind of level needs a text here too. `useLevels` adds a files
 * level only when it has rows.
 */
const EMPTY = { course_resources: '暂无课件资源', topics: '暂无主题', files: '' };

/** Everything on one level of the course resources. */
export function LevelRows({ level, ...does }: Props) {
  if (!level.rows.length) return <Picture icon={FolderOpen} text={EMPTY[level.name]} />;
  return (
    <Scroll>
      {level.name === 'course_resources' && (
        <Rows>
          {level.rows.map((resource) => (
            <ListRow
              key={resource.eid}
              left={<CourseCover uri={resource.cover_uri} />}
              name={resource.title}
              heavy
              onPress={() => does.openResource(resource)}
            />
          ))}
        </Rows>
      )}
      {level.name === 'topics' && (
        <Rows>
          {level.rows.map((topic) => (
            <ListRow key={topic.eid} name={topic.title} onPress={() => does.openTopic(topic)} />
          ))}
        </Rows>
      )}
      {level.name === 'files' && (
        <>
          <Text style={styles.heading} role="heading">
            {level.heading}
          </Text>
          {level.rows.map((section) => (
            <View key={section.view_type}>
              {!!section.title && <Text style={styles.section}>{section.title}</Text>}
              <Files section={section} {...does} />
            </View>
          ))}
        </>
      )}
    </Scroll>
  );
}

/**
 * The rows of one section, with directories and files mixed in the order of the list. The section
 * goes along with a pressed directory because the request for its contents needs the section's
 * topic and view type.
 */
const Files = ({
  section,
  isChosen,
  toggle,
  openDirectory,
}: { section: Section } & Omit<Props, 'level'>) => (
  <Rows>
    {section.list.map((file) => {
      const { is_directory, title, type_desc, size } = file;
      const look = {
        left: !!file.icon_url && <FileIcon uri={file.icon_url} />,
        title,
        note: fileNote(type_desc, formatSizeUnits(size)),
      };
      // `||` also passes over an empty eid, so a file without either id falls back to its title.
      // Such titles have to differ within a section for the keys to be unique.
      const key = file.eid || file.attachment_eid || title;
      if (is_directory) {
        return <ListRow key={key} {...look} onPress={() => openDirectory(section, file)} />;
      }
      // A file that can't be chosen keeps its disc, on a grey ground, and stays pressable so that
      // a press can tell why nothing is chosen.
      const canChoose = isChoosable(file);
      return (
        <ListRow
          key={key}
          {...look}
          hideArrow
          right={
            <View style={!canChoose && styles.closed}>
              <CheckDisc on={isChosen(file)} />
            </View>
          }
          onPress={() => (canChoose ? toggle(file, section) : toast('暂不支持选择此文件类型'))}
        />
      );
    })}
  </Rows>
);

const styles = StyleSheet.create({
  heading: { ...text.title, paddingHorizontal: space.text, paddingBottom: 12 },
  section: { ...text.small, paddingHorizontal: space.text, paddingBottom: 8 },
  closed: { borderRadius: 10, backgroundColor: color.line },
});
