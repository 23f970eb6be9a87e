/*
 * Lists the CRM samples, `sampleLeads` before `sampleTrials`, which reads leads.
 */
import { sampleForms } from './sampleForms';
import { sampleLeads } from './sampleLeads';
import { sampleTrials } from './sampleTrials';

export const samples = [sampleLeads, sampleTrials, sampleForms];
