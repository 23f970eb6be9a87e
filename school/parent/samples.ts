import { sampleRatings } from './ratings';
import { sampleTrialWishes } from './trialWishes';

export const samples = [sampleRatings, sampleTrialWishes];
