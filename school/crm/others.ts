/*
 * Lists the applicants as the sole entry of `others`.
 */
import type { Others } from '../others';
import { applicants } from './formEntries';

export const others: Others[] = [applicants];
