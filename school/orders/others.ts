import type { Others } from '../others';
import { signers } from './contracts';
import { buyers, payers } from './payers';

export const others: Others[] = [payers, buyers, signers];
