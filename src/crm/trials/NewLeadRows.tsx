/*
 * Shows two rows that pick the salesman and the intention of a lead. The component keeps no state:
 * the lead comes from the parent, and each pick reports only the field that changed. The parent
 * therefore has to merge the change into its lead, as replacing the lead would lose the other
 * field.
 */
import { useModal } from '../../app/useModal';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { choose } from '../../common/choose';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import type { OrgMember } from '../../org/OrgMember';
import { INTENTIONS, type Intention } from '../Leads';
import { SelectSalesmanModal } from '../SelectSalesmanModal';

/** Who talks with somebody from now on, and how much they want to enrol. */
export interface NewLead {
  salesman?: OrgMember;
  intention?: Intention;
}

interface Props {
  lead: NewLead;
  onChange: (changed: NewLead) => void;
}

/** Asks for what makes a lead of a student who tries lessons. */
export function NewLeadRows({ lead: { salesman, intention }, onChange }: Props) {
  const openModal = useModal();
  async function chooseSalesman() {
    const chosen = await openModal(SelectSalesmanModal, { selStudentSalesman: salesman });
    // Leaving the modal without a choice reports nothing, so the former salesman stays.
    if (chosen) onChange({ salesman: chosen });
  }
  async function chooseIntention() {
    // The answer of `choose` serves as an index into `INTENTIONS`. An index outside the list gives
    // `undefined`, which the next check drops. The spread hands over a copy, so the shared list
    // cannot be changed through it.
    const chosen = INTENTIONS[await choose([...INTENTIONS])];
    if (chosen) onChange({ intention: chosen });
  }
  return (
    <>
      <FormNote>创建线索</FormNote>
      <Rows>
        <PickedRow
          label="跟进人"
          placeholder="请选择"
          value={getUserNameStr(salesman)}
          onPress={chooseSalesman}
        />
        <PickedRow
          label="意向度"
          placeholder="请选择"
          value={intention}
          onPress={chooseIntention}
        />
      </Rows>
    </>
  );
}
