import { pull } from 'es-toolkit';

/** By url and parameters, the ids of posts that got no reply. */
type Unanswered = Map<string, string>;

/** One for each open page, the newest last; the first is for what is sent outside of them. */
const open: Unanswered[] = [new Map()];

/** For a page: what it sends again is the same until the page is left, and then something new. */
export function keepRequestIds() {
  const own: Unanswered = new Map();
  open.push(own);
  return () => void pull(open, [own]);
}

const newId = () => Date.now().toString(36) + Math.random().toString(36).slice(2);

/**
 * A post without a reply may have been done. Sent again from the same page it bears the id that it
 * had, by which the server knows it.
 */
export function requestId(post: string) {
  const own = open[open.length - 1];
  const id = own.get(post) ?? newId();
  return {
    id,
    settle(isAnswered: boolean) {
      if (isAnswered) own.delete(post);
      else own.set(post, id);
    },
  };
}
