import { sampleGrowth } from './sampleGrowth';
import { sampleReviews } from './sampleReviews';

export const samples = [sampleGrowth, sampleReviews];
