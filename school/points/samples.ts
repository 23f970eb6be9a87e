/*
 * Collects the functions that fill in sample points data.
 */
import { samplePoints } from './samplePoints';

export const samples = [samplePoints];
