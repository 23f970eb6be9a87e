import { sampleLeads } from './leads';

export const samples = [sampleLeads];
