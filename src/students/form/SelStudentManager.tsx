/*
 * Lets the user pick a manager from the members that the server lists. The whole member goes back
 * to the caller, though only the id decides which row is marked.
 */
import { PickOne } from '../../common/form/PickOne';
import { useLoad } from '../../common/load/useLoad';
import { getOrgAdminsAndLead, type StudentManager } from '../StudentApi/choices';

interface Props {
  sel_student_server?: Partial<StudentManager>;
  selectServer?: (manager: StudentManager) => void;
}

export default function SelStudentManager({ sel_student_server, selectServer }: Props) {
  const managers = useLoad(async (loading) => (await getOrgAdminsAndLead(loading)).members ?? []);
  return <PickOne {...managers} chosen={sel_student_server?.id} onPick={selectServer} />;
}
