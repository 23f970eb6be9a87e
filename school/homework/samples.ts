import { sampleHomework } from './sampleHomework';
import { sampleMarks } from './sampleMarks';

export const samples = [sampleHomework, sampleMarks];
