/*
 * Controls for writing a review, held together by local state: a text, a score category, a total
 * score and a star rating. The two picked rows open a chooser, wait for its answer and fall back
 * to the present value when there is none. Nothing is stored beyond this component.
 */
import { useState } from 'react';
import { useModal } from '../app/useModal';
import { Row } from '../common/controls/Row';
import { Rows } from '../common/controls/Rows';
import { Stars } from '../common/controls/Stars';
import { FormLabel } from '../common/form/FormLabel';
import { PickedRow } from '../common/form/PickedRow';
import { ReviewText } from '../growth/ai_review/ReviewText';
import { SelectScoreCategoryModal } from '../growth/scores/SelectScoreCategoryModal';
import { useSelectScore } from '../growth/scores/useSelectScore';

export function ReviewTools() {
  const openModal = useModal();
  const selectScore = useSelectScore();
  const [review, setReview] = useState('今天画了城堡，两座塔，窗户都朝着太阳。涂色有点急。');
  // Empty until something is picked, so `category.title` is undefined and the row has only its
  // placeholder to show. A nullish answer from the modal puts the same object back.
  const [category, setCategory] = useState<{ id?: number; title?: string }>({});
  // Kept as a number and turned into text only for the row. Because the fallback is `??`, an
  // answer of 0 would be taken as a score; only null or undefined keeps the old total.
  const [total, setTotal] = useState(100);
  // Feeds both star rows, but only the first can change it. Setting 2 there shows 2 of 5 in the
  // second as well.
  const [lit, setLit] = useState(4);
  return (
    <>
      <ReviewText scene="review" contextId={1} value={review} onChange={setReview} />
      <Rows>
        <PickedRow
          label="成绩考核"
          value={category.title}
          placeholder="选择成绩考核"
          onPress={async () =>
            setCategory(
              (await openModal(SelectScoreCategoryModal, { current: category })) ?? category,
            )
          }
        />
        <PickedRow
          label="总分"
          value={String(total)}
          onPress={async () => setTotal((await selectScore(total)) ?? total)}
        />
        <Row>
          <FormLabel label="星级" />
          <Stars count={5} lit={lit} onChange={setLit} />
        </Row>
        <Row>
          <FormLabel label="得到" />
          <Stars count={5} lit={lit} />
        </Row>
      </Rows>
    </>
  );
}
