/*
 * Draws the page of paid tuition that is still to be recognised: the amount with its shares by
 * kind of card, the quantities left, and rows by card type. Nothing here depends on a period, and
 * the requests take no part of the query. The amount comes from the pending part, the quantities
 * from the details that useAnalysis gives back.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { Card } from '../../common/controls/Card';
import { Figure } from '../../common/controls/Figure';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { totalOf } from '../AmountShare';
import {
  getAnalysisRemainIncomeRecognitionAmountByCardType,
  getDashboardStudentCardRemainDetail,
  type Pending,
} from '../AnalysisApi/cards';
import {
  REMAIN_INCOME_RECOGNITION_DATA_MENU_OPTIONS,
  REMAIN_INCOME_RECOGNITION_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { useAnalysis } from '../frame/useAnalysis';
import { PieChartList } from '../PieChartList';
import { pendingShares } from '../shares';
import { RemainFigures } from './RemainFigures';

fetchCharts();

/** The tuition that has been paid and is still to be earned. */
export default function RemainIncomeRecognitionAnalysis() {
  const analysis = useAnalysis({
    query: { dimension: 'card_type', figure: 'remain_recg_amount' },
    parts: {
      pending: (_, loading) => getAnalysisRemainIncomeRecognitionAmountByCardType(loading),
    },
    // Query and paging are ignored, so a change of figure or dimension doesn't alter the request.
    rows: (_, __, loading) => getDashboardStudentCardRemainDetail(loading),
  });
  const { details, list } = analysis;

  // The quantities stand outside a PartCard, and so have no retry of their own; their card is left
  // out until the details hold data.
  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={REMAIN_INCOME_RECOGNITION_DIMENSIONAL_OPTIONS}
      dataMenuOptions={REMAIN_INCOME_RECOGNITION_DATA_MENU_OPTIONS}
    >
      {({ pending }) => (
        <>
          <PartCard title="待确认金额" part={pending} retry={list.reload}>
            {(amounts) => <PendingAmount {...amounts} />}
          </PartCard>
          {details?.data && (
            <Card title="待确认课卡数量">
              <RemainFigures {...details.data} />
            </Card>
          )}
        </>
      )}
    </AnalysisPage>
  );
}

/**
 * A component of its own because it uses a hook, which the function given to PartCard as children
 * can't be relied on to hold.
 */
function PendingAmount({ class_hour_amount, duration_amount, fee_amount }: Pending) {
  // The memo depends on the three numbers and not on the object they came in, so a new reply with
  // equal amounts keeps the same shares.
  const shares = useMemo(
    () => pendingShares({ class_hour_amount, duration_amount, fee_amount }),
    [class_hour_amount, duration_amount, fee_amount],
  );
  // The headline is summed from the shares that the list draws, so the two rest on the same
  // numbers.
  return (
    <View style={styles.amount}>
      <Figure value={yuanOf(totalOf(shares))} unit="元" />
      <PieChartList list={shares} />
    </View>
  );
}

const styles = StyleSheet.create({ amount: { marginTop: -4 } });
