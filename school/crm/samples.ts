import { sampleLeads } from './sampleLeads';

export const samples = [sampleLeads];
