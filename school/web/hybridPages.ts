import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { beginContract, showContract } from '../orders/contracts';
import type { School } from '../School';
import { addressOf, type WebPage } from './webPages';

// biome-ignore lint/suspicious/noExplicitAny: each page knows what it is opened with
type HybridPage = (school: School, params: any, caller: Caller) => WebPage;

/** What the shell opens by a kind and its parameters ("web_hybrid"): a line for each kind. */
const hybridPages: Record<string, HybridPage> = {
  'contract-certification': beginContract,
  'contract-certification-detail': showContract,
};

type AskForPage = (params: {
  refer_type: string;
  hybrid_params: string;
}) => Promise<{ url: string }>;

export const webRoutes: Routes = {
  'GET /hybrid_page': answer<AskForPage>((school, { refer_type, hybrid_params }, caller) => {
    if (!Object.hasOwn(hybridPages, refer_type)) throw new Refusal('没有这个页面', 404);
    const params = JSON.parse(hybrid_params || '{}');
    const draw = () => hybridPages[refer_type](school, params, caller);
    return { url: addressOf(school, `${refer_type} ${hybrid_params}`, draw) };
  }),
};
