/*
 * Lists what adds sample goods; sampleCatalogue must have run before.
 */
import { sampleGoods } from './sampleGoods';

export const samples = [sampleGoods];
