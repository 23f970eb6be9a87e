import type { Others } from '../others';
import { readers } from './notices';
import { raters } from './ratings';
import { visitors } from './trialWishes';

export const others: Others[] = [readers, raters, visitors];
