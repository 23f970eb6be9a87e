/*
 * Gathers in one array the functions that fill a school's parent pages with sample data.
 */
import { sampleRatings } from './ratings';
import { sampleCardGoods } from './sampleCardGoods';
import { sampleNotices } from './sampleNotices';
import { sampleTrialWishes } from './trialWishes';
import { sampleWebsite } from './website';

export const samples = [
  sampleCardGoods,
  sampleNotices,
  sampleRatings,
  sampleTrialWishes,
  sampleWebsite,
];
