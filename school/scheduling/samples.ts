/*
 * Collects this folder's sample steps into a list, at present one.
 */
import { sampleMovements } from '../sample/movements';

export const samples = [sampleMovements];
