import { useLoad } from '../../common/load/useLoad';
import type { OrgMember } from '../../org/OrgMember';
import { getOrgSalesmans } from '../StudentApi/choices';
import { PickOne } from './PickOne';

interface Props {
  sel_student_salesman?: Partial<OrgMember>;
  selectSalesman?: (salesman: OrgMember) => void;
}

export default function SelStudentSalesman({ sel_student_salesman, selectSalesman }: Props) {
  const salesmen = useLoad(async (loading) => (await getOrgSalesmans(loading)).salesmans ?? [], {
    again: true,
  });
  return <PickOne {...salesmen} chosen={sel_student_salesman?.id} onPick={selectSalesman} />;
}
