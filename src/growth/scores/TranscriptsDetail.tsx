/*
 * Shows one transcript on a page: a card with its title and facts, then a card with a row per
 * student and the closing note. The hook loads the record and builds the menu at the top right;
 * this component supplies what editing means, a jump to the upload page with the record's fields
 * as parameters. Nothing of the record is drawn until the loading wrapper hands it over.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Facts } from '../../common/controls/Facts';
import { Scroll } from '../../common/form/Scroll';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { TranscriptNote } from './TranscriptNote';
import { type TranscriptProps, useTranscript } from './useTranscript';

/** The scores of a lesson's students. */
export default function TranscriptsDetail(props: TranscriptProps) {
  const navigation = useNavigation();
  // The page keeps the menu and the two values for pulling down; all the rest goes to the loading
  // wrapper as it is, so whatever the hook adds to its answer lands there too. The callback gets
  // the record the hook has just asked for, not the one drawn.
  const { menu, refreshing, pull, ...transcript } = useTranscript(props, (one) =>
    jumpPage(navigation, 'batch_student_score_upload', {
      lesson_id: one.lesson?.id,
      transcript_id: one.id,
      title: one.title,
      total_score: one.total_score,
      score_category: one.score_category,
      content: one.content,
      attachments: one.attachments,
      org_only_visible: one.org_only_visible,
    }),
  );
  // The menu sits outside the loading wrapper and is undefined as long as there is no transcript.
  return (
    <Page right={menu}>
      <Loaded {...transcript}>
        {(one) => (
          <Scroll refreshing={refreshing} pull={pull}>
            <Card>
              <Text style={[text.title, styles.title]}>{one.title}</Text>
              <Facts
                facts={{
                  班级: one.class_name,
                  成绩考核: one.score_category?.title,
                  总分: one.total_score,
                }}
              />
            </Card>
            <Card>
              <View style={styles.row}>
                <Text style={text.small}>{LocalizedString('学员')}</Text>
                <Text style={text.small}>成绩</Text>
              </View>
              {drawEach(one.student_score ?? [], ({ student, score }) => (
                <View style={styles.row}>
                  <Text style={[text.row, styles.name]} numberOfLines={1}>
                    {student.name}
                  </Text>
                  <Text style={text.dayFigure}>{score}</Text>
                </View>
              ))}
              <TranscriptNote transcript={one} />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  row: {
    minHeight: 40,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  name: { flex: 1, color: color.ink },
});
