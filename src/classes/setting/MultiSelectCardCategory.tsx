/*
 * Lets the user choose which cards a class takes and how much a lesson deducts from each. The form
 * works on the counts that countsOf derives from the deductions handed in, and on submit these are
 * merged with the ones fetched at that moment. The sending runs inside useClassDefault's function,
 * whose result decides whether the page closes.
 */
import { union } from 'es-toolkit/array';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CategoryConsumes, countsOf } from '../../attendance/CategoryConsumes';
import type { CardCategory, CardDeductions } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { keepTheirs } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { useClassDefault } from '../../lessons/useClassDefault';
import { getClassesSetting, requestUpdateClassMultiConsume } from '../ClassSettingApi';

interface Props {
  class_id?: number;
  /** What the class takes now. */
  support_card_categories: CardDeductions;
  /**
   * What the organisation offers. It may be missing, and the list then shows the categories the
   * class takes already.
   */
  org_support_card_categories?: CardCategory[];
}

/** Which cards a class takes, and what its lessons deduct from each. */
export default function MultiSelectCardCategory({
  class_id = 0,
  support_card_categories: own,
  org_support_card_categories: ofOrg = [],
}: Props) {
  const goBack = useGoBack();
  const changeClassDefault = useClassDefault();
  // The initial counts are worked out once, through the function given to useState. own itself
  // stays unchanged and is the baseline on submit.
  const [value, setValue] = useState(() => countsOf(own));

  const submit = useSubmit(async () => {
    // The callback fetches, merges and sends, so the settings are read right before the update and
    // not when the page opens. `more` is what changeClassDefault contributes to the request, and
    // it is spread last.
    const done = await changeClassDefault([false, true], async (more) => {
      const { class: of } = await getClassesSetting({ class_id }, LOADING);
      const now = countsOf(of?.support_card_categories ?? {});
      // The three sides pass through countsOf, so they are compared in the same form. A category
      // left as it was opened keeps the value it has now, even if that was changed meanwhile.
      const support_card_categories = keepTheirs(countsOf(value), countsOf(own), now);
      return requestUpdateClassMultiConsume({ class_id, support_card_categories, ...more });
    });
    // Without a result the page stays open with the chosen values.
    if (done) goBack();
  });

  // The union keeps a category the class takes in the list even if the organisation doesn't offer
  // it, so it can still be seen and changed. One found on both sides appears once: class_hour with
  // class_hour and fee gives two entries.
  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <CategoryConsumes
          categories={union<string>(ofOrg, Object.keys(own))}
          value={value}
          onChange={setValue}
        />
      </Scroll>
    </Page>
  );
}
