/*
 * Draws a row for each set of scores, with the number of scores and the highest and lowest one. A
 * press on a row opens that set.
 */
import { useNavigation } from '@react-navigation/native';
import Medal from 'lucide-react-native/icons/medal';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../../app/look';
import { jumpPage } from '../../../app/navigation';
import { Phrases } from '../../../common/controls/Phrases';
import type { LessonTranscript } from '../../LessonApi/detail';
import { HeaderRow } from './HeaderRow';

/** The scores that were given in the lesson. */
export function LessonTranscripts({ transcripts = [] }: { transcripts?: LessonTranscript[] }) {
  const navigation = useNavigation();
  // The first row alone carries the label; the others pass an empty one, whose column keeps them
  // lined up. With 11 scores from 76 to 98 it reads 11个分数（最高98分，最低76分）. A missing score is shown
  // as 0.
  return transcripts.map(({ id, score_count = 0, max_score, min_score }, place) => (
    <HeaderRow
      key={id}
      label={place ? '' : '成绩'}
      onPress={() => jumpPage(navigation, 'transcripts_detail', { transcript_id: id })}
    >
      <Medal {...icon.small} size={18} strokeWidth={2} color={color.ink2} />
      <View style={styles.scores}>
        <Phrases
          of={[
            `${score_count}个分数`,
            `（最高${max_score?.score ?? 0}分，最低${min_score?.score ?? 0}分）`,
          ]}
          look={text.body}
        />
      </View>
    </HeaderRow>
  ));
}

/**
 * `flex: 1` gives the phrases the width that the medal leaves.
 */
const styles = StyleSheet.create({
  scores: { flex: 1, marginLeft: 6 },
});
