import { get, LOADING, type Loading, post } from '../../app/api';
import type { StudentCard } from '../../cards/StudentCard';

/** The first student is deleted; whatever belongs to them goes to the second. */
export const requestStudentMerge = (params: { from_student_id: number; to_student_id: number }) =>
  post('/students/merge.json', params, LOADING);

interface Migration {
  student_id: number;
  migrate_to_org_id: number;
}

/** What moves along with a student to another campus, or why that can't be. */
export interface MigrationInfo {
  can_migrate_org?: boolean;
  student?: { id: number; name: string };
  new_org?: { name: string };
  /** Those that move along, or whose types the new campus doesn't have. */
  student_cards?: StudentCard[];
  current_classes?: { name: string }[];
  /** Fen: the tuition on the cards that isn't earned yet. */
  remain_income_recognition_amount?: number;
  org_account_name_list?: string[];
  new_org_account_name_list?: string[];
}
export const requestStudentmigrateOrgDetail = (params: Migration, loading: Loading = LOADING) =>
  get<MigrationInfo>('/students/migrate_org/detail', params, loading);

export const requestCommitStudentmigrateOrg = (
  params: Migration & {
    /** The lead that the student moves for. */
    migrate_leads_id?: number;
    exit_class: boolean;
    /** Money goes from an account of this campus to one of the new one, too. */
    auto_create_payment: boolean;
    migrate_amount?: number;
    expense_account_name?: string;
    income_account_name?: string;
  },
) => post('/students/migrate_org/commit.json', params, LOADING);
