import { ApiError, get, quietly } from '../../app/api';
import { PromptFilter } from './PromptFilter';
import { XSSFilter } from './XSSFilter';

/** What is written: a review of one student or of several, a text for a work, or about a homework. */
const SCENES = ['review', 'batch_review', 'work_upload', 'homework'] as const;
export type AiScene = (typeof SCENES)[number];

export interface AiReview {
  content?: string;
  /** Names this text when it is adjusted. */
  request_id?: string;
  /** Ways to adjust it. */
  suggestions?: string[];
}

/** The service no longer knows the text that it is to adjust. */
export const FORGOTTEN = 1005;

export const getAiReviewConfig = () => get<{ can_ai_review?: boolean }>('/ai/org/ai_review');

const LONGEST = 3000;

/** What could never be answered isn't sent. */
const refusal = (reason: string) => new ApiError(1001, `参数错误：${reason}`);

const isId = (id: number) => Number.isInteger(id) && id > 0;

interface Draft {
  scene: AiScene;
  /** The lesson or the homework. */
  context_id: number;
  student_id?: number;
  user_draft?: string;
}
// Neither changes anything at the school, so both may be repeated at once. The sheet tells of failures.
export async function requestAIReviewGenerate({
  scene,
  context_id,
  student_id = 0,
  user_draft = '',
}: Draft) {
  if (!SCENES.includes(scene)) throw refusal('无效的scene值');
  if (!isId(context_id)) throw refusal('context_id必须为正整数');
  const cleaned = XSSFilter.sanitize(PromptFilter.filter(user_draft));
  return quietly<AiReview>('lookUp', '/ai/review/generate.json', {
    scene,
    context_id,
    user_draft: cleaned.slice(0, LONGEST),
    ...(isId(student_id) && { student_id }),
  });
}
export async function requestAIReviewAdjust(params: { request_id: string; suggestion: string }) {
  if (!params.request_id) throw refusal('request_id不能为空');
  if (!params.suggestion) throw refusal('suggestion不能为空');
  return quietly<AiReview>('lookUp', '/ai/review/adjust.json', params);
}
