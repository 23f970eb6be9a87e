/*
 * Creates a score category or edits one, depending on whether the score passed in has an id. The
 * title and full mark are local state until submit checks them. An edit then fetches the
 * categories once more and hands keepTheirs three versions: what is written here, what the form
 * began with and what is stored now.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import {
  getScoreCategoryList,
  requestCreateScoreCategory,
  requestEditScoreCategory,
} from '../MomentsAndTranscriptsApi';
import type { ScoreCategory } from './ScoreCategory';
import { useSelectScore } from './useSelectScore';

interface Props {
  /** Left out, a new one is made. */
  score?: Partial<ScoreCategory>;
}

/**
 * Gives all three versions the same shape and defaults, so that a missing field does not look like
 * a change. A full mark of 120.5 becomes 120; 0 or none becomes 100.
 */
const fieldsOf = ({ title = '', total_score }: Partial<ScoreCategory>) => ({
  title,
  total_score: Math.floor(total_score || 100),
});

export default function AddEditScoreCategory({ score = {} }: Props) {
  const { id: score_category_id } = score;
  const goBack = useGoBack();
  const selectScore = useSelectScore();
  const [title, setTitle] = useState(score.title ?? '');
  const [total, setTotal] = useState(score.total_score || 100);

  const submit = useSubmit(async () => {
    if (!title) return toast('请输入考核名称');
    // Sixteen units pass, seventeen do not; length counts a common Chinese character as one, but
    // many emoji as two.
    if (title.length > 16) return toast('考核名称最大16个字符');
    const written = fieldsOf({ title, total_score: total });
    if (score_category_id) {
      const { list = [] } = await getScoreCategoryList(LOADING);
      // If the category is no longer listed, the version the form began with stands in, and no
      // outside change shows up.
      const now = list.find(({ id }) => id === score_category_id) ?? score;
      await requestEditScoreCategory({
        ...keepTheirs(written, fieldsOf(score), fieldsOf(now)),
        score_category_id,
      });
    } else await requestCreateScoreCategory(written);
    // A request that throws skips this, so the form stays open with its input.
    goBack();
  });

  return (
    <Page
      title={score_category_id ? '编辑成绩考核' : '新增成绩考核'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <FieldRow label="考核名称" placeholder="输入名称" value={title} onChange={setTitle} />
          <PickedRow
            label="默认总分"
            value={`${total}分`}
            onPress={async () => setTotal((await selectScore(total)) ?? total)}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
