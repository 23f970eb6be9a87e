import type { Others } from '../others';
import { readers } from './notices';
import { raters } from './ratings';
import { shoppers } from './shoppers';
import { visitors } from './trialWishes';

export const others: Others[] = [readers, raters, visitors, shoppers];
