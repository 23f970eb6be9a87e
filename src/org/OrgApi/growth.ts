/*
 * Two reads without parameters: the score categories, and whether AI can review.
 */
import { get, type Loading } from '../../app/api';
import type { ScoreCategory } from '../ScoreCategory';

export const getScoreCategoryList = (loading?: Loading) =>
  get<{ list?: ScoreCategory[] }>('/score/category/list', {}, loading);
export const getAiReviewConfig = () => get<{ can_ai_review?: boolean }>('/ai/org/ai_review');
