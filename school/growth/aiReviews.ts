import type * as Api from '../../src/growth/ai_review/AiReviewApi';
import { heldBy } from '../common/find';
import { answer, Refusal, type Routes } from '../common/routes';
import type { School } from '../School';

/** The AI no longer knows what it wrote. */
const FORGOTTEN = 1005;

const MORE = ['每一步都认真完成。', '遇到问题也愿意再试一次。', '这份认真很难得。'];
/** What a suggestion adds. */
const ADDED: Record<string, string> = {
  语气更活泼: '真是太棒啦！',
  点出进步: '和上次相比，进步看得见。',
  加上在家练习: '回家每天练习十分钟，效果会更好。',
  多些鼓励: '老师相信孩子会越来越好！',
};
const SUGGESTIONS = ['字再少点', '字再多些', ...Object.keys(ADDED)];

function written({ aiReviews }: School, sentences: string[]) {
  const request_id = crypto.randomUUID();
  aiReviews.set(request_id, sentences);
  return { content: sentences.join(''), request_id, suggestions: SUGGESTIONS };
}

/** The draft's own sentences, each with its end. */
const sentencesOf = (draft: string) =>
  draft
    .match(/[^。！？!?]+[。！？!?]*/g)
    ?.map((one) => one.trim().replace(/[^。！？!?]$/, '$&。')) ?? [];

function adjusted(sentences: string[], suggestion: string) {
  if (suggestion === '字再少点') return sentences.slice(0, Math.max(1, sentences.length - 1));
  const more = ADDED[suggestion] ?? MORE.find((one) => !sentences.includes(one));
  return more && !sentences.includes(more) ? [...sentences, more] : sentences;
}

/** Stands in for an AI: it takes the teacher's sentences, and adds some of its own. */
export const aiReviewRoutes: Routes = {
  'GET /ai/org/ai_review': answer<typeof Api.getAiReviewConfig>(() => ({ can_ai_review: true })),
  'POST /ai/review/generate.json': answer<typeof Api.requestAIReviewGenerate>(
    (school, { scene, context_id, student_id = 0, user_draft = '' }, { org }) => {
      const homework = school.homeworks.find(({ id }) => scene === 'homework' && id === context_id);
      const of = homework?.student.id ?? student_id;
      const student = school.students.filter(heldBy(school, org)).find(({ id }) => id === of);
      const name = student?.name ?? '孩子'; // each child's parents read it, also when it is for several
      const opening = homework ? `${name}这次作业很用心。` : `${name}今天在课堂上很投入。`;
      return written(school, [opening, ...sentencesOf(user_draft), '期待下一次的表现！']);
    },
  ),
  'POST /ai/review/adjust.json': answer<typeof Api.requestAIReviewAdjust>(
    (school, { request_id, suggestion }) => {
      const sentences = school.aiReviews.get(request_id);
      if (!sentences) throw new Refusal('会话已过期', FORGOTTEN);
      return written(school, adjusted(sentences, suggestion));
    },
  ),
};
