import { arranged } from '../common/family';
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

/** Each member of the staff has an address of their own, and only for what they may see. */
export const webRoutes: Routes = arranged({
  'GET /hybrid_page': answer<AskForPage>((school, { refer_type, hybrid_params }, caller) => {
    if (!Object.hasOwn(hybridPages, refer_type)) throw new Refusal('没有这个页面', 404);
    const params = JSON.parse(hybrid_params || '{}');
    const draw = () => hybridPages[refer_type](school, params, caller);
    draw();
    return {
      url: addressOf(school, `${refer_type} ${hybrid_params} for ${caller.staff.id}`, draw),
    };
  }),
});
