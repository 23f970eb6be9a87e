import { sampleHomework } from './sampleHomework';

export const samples = [sampleHomework];
