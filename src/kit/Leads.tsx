/*
 * Shows one lead in five variants of `LeadsCell`, followed by a row that picks a salesman. The
 * variants are spread copies of `lead` or `ended`, so a change to either base reaches the cells
 * built on it. Only the salesman is state.
 */
import { useState } from 'react';
import { useModal } from '../app/useModal';
import { getUserNameStr } from '../common/CommonUtils/getUserNameStr';
import { Card } from '../common/controls/Card';
import { Rows } from '../common/controls/Rows';
import { PickedRow } from '../common/form/PickedRow';
import { DAY } from '../common/time/Day';
import type { Leads } from '../crm/Leads';
import { LeadsCell } from '../crm/LeadsCell';
import { SelectSalesmanModal } from '../crm/SelectSalesmanModal';
import type { OrgMember } from '../org/OrgMember';

/**
 * Whole seconds, taken once when the module loads. The sample times below are offsets from it, so
 * they stay recent whenever the kit is opened.
 */
const now = Math.floor(Date.now() / 1000);

const lead: Leads = {
  id: 1,
  student: { id: 1, name: '林小满', status: 'in_progress' },
  intention: 'A',
  source: '老学员转介绍',
  salesman: { id: 2, name: '许安然', avatar_uri: 'mlocal_image=许' },
  assigned_time: now - 9 * DAY,
  next_follow_time: now + DAY,
  latest_activity_content: '明天下午来试听，妈妈想当面问清楚：用不完的课时能不能退。',
  have_trial_lesson: true,
  have_paid_order: true,
  status: 'following',
  create_time: now - 9 * DAY,
};
/**
 * Base for the two completed cells, which add their own `status`. Without that, the spread would
 * leave 'following' in place.
 */
const ended = { ...lead, have_trial_lesson: false, last_terminal_time: now - DAY };

export function LeadRows() {
  const openModal = useModal();
  // Undefined until someone is picked. Leaving the modal with null or undefined keeps the current
  // salesman, through `??`.
  const [salesman, setSalesman] = useState<OrgMember>();
  return (
    <>
      <Card>
        <LeadsCell item={lead} />
      </Card>
      <Card>
        <LeadsCell item={{ ...lead, intention: undefined, latest_activity_content: '' }} />
      </Card>
      <Card>
        <LeadsCell next_follow item={lead} />
      </Card>
      <Card>
        <LeadsCell is_commpleted item={{ ...ended, status: 'finished' }} />
      </Card>
      <Card>
        <LeadsCell
          is_commpleted
          item={{ ...ended, status: 'abandoned', abandoned_reason: '孩子转学去了苏州' }}
        />
      </Card>
      <Rows>
        <PickedRow
          label="跟进人"
          placeholder="选择跟进人"
          value={getUserNameStr(salesman)}
          onPress={async () =>
            setSalesman(
              (await openModal(SelectSalesmanModal, { selStudentSalesman: salesman })) ?? salesman,
            )
          }
        />
      </Rows>
    </>
  );
}
