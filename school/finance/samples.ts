import { sampleFlow } from './sampleFlow';

export const samples = [sampleFlow];
