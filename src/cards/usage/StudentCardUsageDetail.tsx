/*
 * Fetches one purchase by `rights_id` and lays its sections out in a scrolling page. `useLoad`
 * runs the request, and `Loaded` takes its whole state and calls the child function with the
 * reply. The sections share that one reply; PurchaseInfo and AllowedLeaves also get the id of the
 * purchase, while ChangeLog gets just the logs.
 */
import { Page } from '../../app/Page';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { requestStudentCardUsageDetail } from '../StudentCardApi/purchase';
import { AllowedLeaves } from './AllowedLeaves';
import { ChangeLog } from './ChangeLog';
import { PurchaseInfo } from './PurchaseInfo';
import { PurchaseRemain } from './PurchaseRemain';
import { PurchaseUse } from './PurchaseUse';

/** One purchase on a card: what is left, where it came from, and what became of the rest. */
export default function StudentCardUsageDetail({ rights_id = 0 }: { rights_id?: number }) {
  const loaded = useLoad((loading) => requestStudentCardUsageDetail({ rights_id }, loading), {
    of: 'order_rights',
  });
  return (
    <Page>
      <Loaded {...loaded}>
        {(usage) => (
          <Scroll>
            <PurchaseRemain {...usage} />
            <PurchaseInfo usage={usage} rights_id={rights_id} />
            <AllowedLeaves usage={usage} rights_id={rights_id} />
            <PurchaseUse {...usage} />
            <ChangeLog logs={usage.logs} />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
