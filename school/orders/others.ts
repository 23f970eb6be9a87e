import type { Others } from '../others';
import { payers } from './payers';

export const others: Others[] = [payers];
