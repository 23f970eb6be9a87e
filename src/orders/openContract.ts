import { getLocalOrg } from '../app/NativeUtils/store';
import { pushNative } from '../app/NativeUtils/windows';
import type { NamedStudent } from '../students/Student';

interface Purchase {
  /** None yet: the page that opens begins one. */
  contract_id?: number;
  student_order_item_id?: number;
  /** What was bought. */
  title?: string;
  student?: Partial<NamedStudent>;
}

/** Opens the contract of a purchase, from a window and the page that it shows. */
export function openContract(vcIdentifier: string, from: string, purchase: Purchase) {
  const open = (refer_type: string, title: string, params: object) =>
    pushNative(vcIdentifier, {
      nativeName: 'web_hybrid',
      from,
      refer_type,
      title,
      hybrid_params: JSON.stringify(params),
    });
  const { contract_id, student_order_item_id, title, student } = purchase;
  if (contract_id) {
    return open('contract-certification-detail', '合同详情', { contract_id: `${contract_id}` });
  }
  const { id: org_id } = getLocalOrg();
  if (!student_order_item_id || !org_id || !student?.id || !title) return;
  open('contract-certification', '发起合同', {
    student_order_item_id: `${student_order_item_id}`,
    org_id: `${org_id}`,
    student_id: `${student.id}`,
    contract_title: `${student.name ?? ''}的${title}购课合同`,
    student_name: student.name ?? '',
  });
}
