import { arranged, arranges } from '../common/family';
import { asSeenBy, type Look } from '../common/parts';
import { answer, type Caller, checkRight, placeIn, Refusal, type Routes } from '../common/routes';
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

/**
 * The page as its reader may use it by now: they may have left since they got its address. Whoever may
 * see what it is about, but not change it, is told so and finds nothing to tap.
 */
function drawFor(school: School, { person, token, org: { id } }: Caller, draw: DrawAs): WebPage {
  const { org, staff } = placeIn(school, person, id);
  checkRight(arranges(staff));
  const drawn = (look?: Look) =>
    draw({ person, token, staff, look, org: asSeenBy(school, org, staff, look) });
  const { title, lines } = drawn({});
  try {
    return drawn();
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return { title, lines: [...lines, error.message] };
  }
}
type DrawAs = (caller: Caller) => WebPage;

type AskForPage = (params: {
  refer_type: string;
  hybrid_params: string;
}) => Promise<{ url: string }>;

/** Each member of the staff has an address of their own, and only for what they may see. */
export const webRoutes: Routes = arranged({
  'GET /hybrid_page': answer<AskForPage>((school, { refer_type, hybrid_params }, caller) => {
    if (!Object.hasOwn(hybridPages, refer_type)) throw new Refusal('没有这个页面', 404);
    const params = JSON.parse(hybrid_params || '{}');
    const draw = () =>
      drawFor(school, caller, (reader) => hybridPages[refer_type](school, params, reader));
    draw();
    return {
      url: addressOf(school, `${refer_type} ${hybrid_params} for ${caller.staff.id}`, draw),
    };
  }),
});
