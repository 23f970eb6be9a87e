import type { Others } from '../others';
import { signers } from './contracts';
import { payers } from './payers';

export const others: Others[] = [payers, signers];
