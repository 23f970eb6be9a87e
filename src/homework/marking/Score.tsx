/*
 * Turns a correction's score into stars or text, and into nothing when there is no value to show.
 */
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Stars } from '../../common/controls/Stars';
import type { HomeworkCorrection } from '../HomeworkSubmission';

/** How a homework was scored, if it was: "92.5/100", stars or a level. */
export function Score({ score_type, display_value = '', full_score = 0 }: HomeworkCorrection) {
  // The value is text, so a score of '0' passes this check and is shown.
  if (!display_value) return null;
  if (score_type === 'star') {
    // With a full score of 5 and a value of '4', four of five stars are lit. More than five are
    // not drawn, however high the full score.
    return <Stars count={Math.min(5, full_score)} lit={Number(display_value)} />;
  }
  return (
    <Text style={text.lessonTime}>
      {display_value}
      {score_type === 'score' && <Text style={[text.amount, TOTAL]}>/{full_score}</Text>}
    </Text>
  );
}

const TOTAL = { color: color.ink2 };
