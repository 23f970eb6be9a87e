/*
 * Passes on sampleScans in a list of sample steps.
 */
import { sampleScans } from './sampleScans';

export const samples = [sampleScans];
