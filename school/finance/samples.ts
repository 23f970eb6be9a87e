/*
 * Gathers the functions that give an org its sample finances.
 */
import { sampleContracts, sampleFlow, sampleSms } from './sampleFlow';

export const samples = [sampleFlow, sampleSms, sampleContracts];
