/*
 * Shows one student's score with its heading, full mark and note. useTranscript supplies the data
 * and the header menu, and is given a callback that opens the upload page with a transcript, whose
 * id makes that page edit instead of create. Loaded receives the rest of the hook's result and
 * hands the transcript to the card.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { TranscriptNote } from './TranscriptNote';
import { type TranscriptProps, useTranscript } from './useTranscript';

/** One student's score. */
export default function StudentTranscriptDetail(props: TranscriptProps) {
  const navigation = useNavigation();
  const { menu, ...transcript } = useTranscript(props, (transcripts) =>
    jumpPage(navigation, 'student_score_upload', { transcripts }),
  );
  // Empty parts are dropped before joining: "Midterm" and "Piano" give "Midterm - Piano", while a
  // missing category leaves "Midterm" without a dash.
  return (
    <Page right={menu}>
      <Loaded {...transcript}>
        {(one) => (
          <Scroll>
            <Card>
              <Text style={text.name}>
                {[one.title, one.score_category?.title].filter(Boolean).join(' - ')}
              </Text>
              <Text style={styles.score}>
                <Text style={text.figure}>{one.student_score?.[0]?.score ?? 0}</Text>
                <Text style={styles.total}> / {one.total_score}</Text>
              </Text>
              <TranscriptNote transcript={one} />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  score: { marginTop: 8 },
  total: { ...text.amount, color: color.ink2 },
});
