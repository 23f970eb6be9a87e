/*
 * Lists the steps that fill a school with sample homework.
 */
import { sampleHomework } from './sampleHomework';
import { sampleMarks } from './sampleMarks';
import { sampleWeekly } from './sampleWeekly';

export const samples = [sampleHomework, sampleMarks, sampleWeekly];
