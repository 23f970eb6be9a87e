/*
 * Draws the page of what is left on cards, with the totals on top and rows by card type or
 * student. The query has no period, and there are no parts to ask for: the totals come out of the
 * details that useAnalysis gives back. The kinds of card named in those details also decide which
 * totals and which menu values are left out.
 */
import type { CardCategory } from '../../common/CardCategory';
import { Card } from '../../common/controls/Card';
import { getAnalysisCardRemain } from '../AnalysisApi/cards';
import { CARD_REMAIN_DATA_MENU_OPTIONS, CARD_REMAIN_DIMENSIONAL_OPTIONS } from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { useAnalysis } from '../frame/useAnalysis';
import { RemainFigures } from './RemainFigures';

/** What students have left on their cards at the moment. */
export default function CardRemain() {
  const analysis = useAnalysis({
    query: { dimension: 'card_type', figure: 'class_hour_remain' },
    parts: {},
    // The figure goes along as targets, so another figure means another request. With 'card_type'
    // the spread gets false, which adds no paging fields.
    rows: ({ dimension, figure }, paging, loading) =>
      getAnalysisCardRemain(
        {
          group_by: dimension as 'card_type' | 'student',
          targets: figure,
          ...(isPaged(dimension) && paging),
        },
        loading,
      ),
    paged: isPaged,
  });
  const remain = analysis.details?.data;
  const sold = remain?.support_card_categories ?? [];
  // If sold is ['fee'], unsold is ['duration'], and 'duration_remain' is dropped from the menu.
  // While sold is empty, as before the details are there, undefined is passed instead and no value
  // is named for removal.
  const unsold = KINDS.filter((kind) => !sold.includes(kind));

  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={CARD_REMAIN_DIMENSIONAL_OPTIONS}
      dataMenuOptions={CARD_REMAIN_DATA_MENU_OPTIONS}
      chuckOutMenuValues={sold.length ? unsold.map((kind) => `${kind}_remain`) : undefined}
      onDataMenuChange={(figure) => analysis.ask({ figure })}
    >
      {() => (
        <Card>
          <RemainFigures
            class_hour_remain={remain?.class_hour_remain}
            duration_remain={sold.includes('duration') ? remain?.duration_remain : undefined}
            fee_remain={sold.includes('fee') ? remain?.fee_remain : undefined}
          />
        </Card>
      )}
    </AnalysisPage>
  );
}

/** Class hours are told in any case. */
const KINDS: CardCategory[] = ['duration', 'fee'];

const isPaged = (dimension: string) => dimension === 'student';
