import type { Others } from '../others';
import { visitors } from './trialWishes';

export const others: Others[] = [visitors];
