import { sampleRatings } from './ratings';
import { sampleNotices } from './sampleNotices';
import { sampleTrialWishes } from './trialWishes';

export const samples = [sampleNotices, sampleRatings, sampleTrialWishes];
