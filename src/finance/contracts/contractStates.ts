import type { ContractStatus } from '../../orders/StudentOrder';

interface State {
  title: string;
  /** Orange while somebody has to do something. */
  tone: 'orange' | 'grey' | 'blue';
}

/** How far a contract is. */
export const CONTRACT_STATES: Partial<Record<ContractStatus, State>> = {
  wait_sign: { title: '待签署', tone: 'orange' },
  wait_certification: { title: '待认证', tone: 'orange' },
  filling_out: { title: '填写中', tone: 'orange' },
  refused: { title: '已拒签', tone: 'grey' },
  succeed: { title: '签署完成', tone: 'blue' },
  revoked: { title: '已撤销', tone: 'grey' },
};
