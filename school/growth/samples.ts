/*
 * Gathers the sample functions of this folder in one list.
 */
import { sampleGrowth } from './sampleGrowth';
import { sampleReviews } from './sampleReviews';
import { sampleScores } from './sampleScores';

export const samples = [sampleGrowth, sampleReviews, sampleScores];
