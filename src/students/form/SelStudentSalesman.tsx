/*
 * Lets the user pick a salesman from those the server lists. The whole member goes back to the
 * caller, and the row with the id of the given one is marked.
 */
import { PickOne } from '../../common/form/PickOne';
import { useLoad } from '../../common/load/useLoad';
import type { OrgMember } from '../../org/OrgMember';
import { getOrgSalesmans } from '../StudentApi/choices';

interface Props {
  sel_student_salesman?: Partial<OrgMember>;
  selectSalesman?: (salesman: OrgMember) => void;
}

export default function SelStudentSalesman({ sel_student_salesman, selectSalesman }: Props) {
  const salesmen = useLoad(async (loading) => (await getOrgSalesmans(loading)).salesmans ?? []);
  return <PickOne {...salesmen} chosen={sel_student_salesman?.id} onPick={selectSalesman} />;
}
