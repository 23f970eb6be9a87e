/*
 * Picks the control that fits the way of scoring: a list of levels, a row of stars or a field for
 * points. The score is held by the parent as text in each case, and goes back through onChange.
 * The total can be changed for points alone.
 */
import { choose } from '../../common/choose';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Stars } from '../../common/controls/Stars';
import { FormLabel } from '../../common/form/FormLabel';
import { PickedRow } from '../../common/form/PickedRow';
import { ScoreField } from '../../growth/scores/ScoreField';
import { useSelectScore } from '../../growth/scores/useSelectScore';
import type { HomeworkScoreRule } from '../HomeworkScoreRule';

interface Props {
  score_type: HomeworkScoreRule['score_type'];
  levels: string[];
  /** As text: points, the number of stars or the name of a level. */
  score: string;
  onChange: (score: string) => void;
  total: number;
  onTotal: (total: number) => void;
}

const LABEL = '评分';

/** Scores a homework as its assignment wants it. Not there for one that isn't scored. */
export function ScoreRow({ score_type, levels, score, onChange, total, onTotal }: Props) {
  // Called before the returns below, because React needs the same hooks in the same order even if
  // score_type changes between renders.
  const selectScore = useSelectScore();
  async function selectLevel() {
    const place = await choose(levels, { title: '选择级别' });
    // The choice comes back as a place in levels. A negative one names no level, so the score
    // stays as it was.
    if (place >= 0) onChange(levels[place]);
  }
  async function selectTotal() {
    const chosen = await selectScore(total);
    // An answer of 0 or undefined leaves the total alone.
    if (chosen) onTotal(chosen);
  }

  if (score_type === 'level') {
    return (
      <Rows>
        <PickedRow label={LABEL} value={score} placeholder="选择级别" onPress={selectLevel} />
      </Rows>
    );
  }
  if (score_type === 'star') {
    // Stars count in numbers and the score is text: an empty score becomes 0 and lights none, and
    // a tap on the fourth star is reported as '4'.
    return (
      <Rows>
        <Row>
          <FormLabel label={LABEL} />
          <Stars count={total} lit={Number(score)} onChange={(lit) => onChange(String(lit))} />
        </Row>
      </Rows>
    );
  }
  if (score_type !== 'score') return null;
  return (
    <Rows>
      <ScoreField
        label={LABEL}
        score={score}
        onChange={onChange}
        total={total}
        selectTotal={selectTotal}
      />
    </Rows>
  );
}
