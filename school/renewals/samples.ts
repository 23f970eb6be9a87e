/*
 * Collects the sample plans in one exported list.
 */
import { samplePlans } from './samplePlans';

export const samples = [samplePlans];
