/*
 * Gathers what this folder's parents can do, for the glob in school/others.ts to find.
 */
import type { Others } from '../others';
import { readers } from './notices';
import { raters } from './ratings';
import { shoppers } from './shoppers';
import { visitors } from './trialWishes';
import { readersOfSite } from './website';

export const others: Others[] = [readers, raters, visitors, shoppers, readersOfSite];
