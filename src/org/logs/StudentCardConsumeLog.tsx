import { Page } from '../../app/Page';
import { getStudentCardConsumeLogs } from '../LogApi';
import { LogList } from './LogList';

interface Props {
  data_id?: number;
  consume_type?: 'simple_consume' | 'booking_consume' | '';
}

/** What was done to something taken off a card without a lesson. */
export default function StudentCardConsumeLog({ data_id = 0, consume_type = '' }: Props) {
  return (
    <Page>
      <LogList
        load={(paging, loading) =>
          getStudentCardConsumeLogs({ ...paging, data_id, consume_type }, loading)
        }
      />
    </Page>
  );
}
