/*
 * Shows `MoreRows` plain, then failed with a handler for trying again.
 */
import { toast } from '../app/NativeUtils/feedback';
import { MoreRows } from '../common/list/MoreRows';

export const ListEnds = () => (
  <>
    <MoreRows next={2} />
    <MoreRows next={2} moreFailed more={() => toast('重试')} />
  </>
);
