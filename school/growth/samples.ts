import { sampleGrowth } from './sampleGrowth';

export const samples = [sampleGrowth];
