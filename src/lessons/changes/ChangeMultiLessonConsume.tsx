/*
 * Lets the user tick the card categories a lesson takes and set what each deducts, then sends the
 * result. The rows come from the categories handed in together with the presets, while the edited
 * amounts live in `value`. Several lessons get that value as it stands in one request. A single
 * lesson first asks for the range, then is read again so that the edits can be merged with what
 * the server holds by now. The page is left only once the request has gone through.
 */
import { pickBy } from 'es-toolkit/object';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CategoryConsumes, countsOf } from '../../attendance/CategoryConsumes';
import type { CardDeductions } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { keepTheirs } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { askRange } from '../askRange';
import type { Lesson } from '../Lesson';
import {
  requestBatchChangeLessonConsume,
  requestUpdateMultiLessonConsume,
} from '../LessonApi/changing';
import { getLessonDetail } from '../LessonApi/detail';

interface Props {
  lesson_id?: number;
  lesson_type?: Lesson['type'];
  class_read_only?: boolean;
  /** Several at once, in place of `lesson_id`. `didRefresh` is told. */
  lesson_ids?: number[];
  didRefresh?: () => void;
  /** What they deduct now. */
  support_card_categories: CardDeductions;
  class_support_card_categories?: CardDeductions;
}

/** Changes which cards lessons take, and what they deduct from each. */
export default function ChangeMultiLessonConsume({
  lesson_id = 0,
  lesson_type,
  class_read_only,
  lesson_ids = [],
  didRefresh,
  support_card_categories: own,
  class_support_card_categories: presets = {},
}: Props) {
  const goBack = useGoBack();
  // An entry without a `count` starts unticked although its row is listed: `{ duration: {}, fee: {
  // count: 40 } }` gives `{ fee: { count: 40 } }`.
  const [value, setValue] = useState(() => pickBy(own, (one) => !!one && 'count' in one));

  const submit = useSubmit(async () => {
    const support_card_categories = countsOf(value);
    if (lesson_ids.length) {
      await requestBatchChangeLessonConsume({ lesson_ids, support_card_categories });
      didRefresh?.();
    } else {
      const change_lesson = await askRange(lesson_type, class_read_only);
      if (!change_lesson) return;
      const { lesson } = await getLessonDetail({ id: lesson_id }, LOADING);
      const now = countsOf(lesson.support_card_categories ?? {});
      // Compares the edited amounts with those the page opened with, so that a category the user
      // left alone follows `now` and isn't set back to a stale amount.
      const whole = keepTheirs(support_card_categories, countsOf(own), now);
      const change = { support_card_categories: whole, change_lesson };
      await requestUpdateMultiLessonConsume({ lesson_id, ...change });
    }
    goBack();
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <CategoryConsumes
          categories={Object.keys({ ...own, ...presets })}
          value={value}
          presets={presets}
          onChange={setValue}
        />
      </Scroll>
    </Page>
  );
}
