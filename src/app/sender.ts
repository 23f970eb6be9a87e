import { useFocusEffect } from '@react-navigation/native';
import { pull } from 'es-toolkit';
import { useCallback, useState } from 'react';

/** A page as the one that sends. */
interface Sender {
  /** By url and parameters, the ids of posts that got no reply. */
  unanswered: Map<string, string>;
  /** Its last post got no reply. */
  inDoubt?: boolean;
  /** By url and parameters, what it has looked up since the post before. */
  found: Map<string, unknown>;
  /** Ends with the last post that is under way, or look-up that the user waits for. */
  awaited: Promise<unknown>;
  /** What somebody has typed since, by field: how much of it is lost on the way back. */
  typed: Map<string, number>;
  /** Its replies come too late. */
  isLeft?: boolean;
}
const newSender = (): Sender => ({
  unanswered: new Map(),
  found: new Map(),
  awaited: Promise.resolve(),
  typed: new Map(),
});

/** The pages in front, one a window, the newest last; the first stands for what no page sends. */
const inFront = [newSender()];

/** The page in whose name something is sent now. */
export const sender = () => inFront[inFront.length - 1];

/** The user goes back from the page in front: nobody waits for what it still does. */
export function giveUp() {
  const page = inFront.length > 1 && inFront.pop();
  if (page) page.isLeft = true;
}

/** Resolves once the page has sent what it is sending, or looks up first, and has done what follows. */
export async function sendingEnds() {
  const page = sender();
  for (let awaited: unknown; awaited !== page.awaited; ) {
    awaited = page.awaited;
    await awaited;
    await new Promise<void>((done) => setTimeout(done, 0));
  }
}

/** For a page. */
export function useSender() {
  const [own] = useState(newSender);
  useFocusEffect(
    useCallback(() => {
      inFront.push(own);
      return () => void pull(inFront, [own]);
    }, [own]),
  );
}

/** How many posts have changed something, or may have. */
export const deeds = { count: 0 };

const newId = () => Date.now().toString(36) + Math.random().toString(36).slice(2);

/**
 * A post without a reply may have been done. Sent again from the same page it bears the id that it
 * had, by which the server knows it.
 */
export function requestId(post: string) {
  const page = sender();
  const { unanswered, found } = page;
  const id = unanswered.get(post) ?? newId();
  return {
    id,
    settle(outcome: 'done' | 'undone' | 'lost') {
      page.inDoubt = outcome === 'lost';
      if (page.inDoubt) unanswered.set(post, id);
      else unanswered.delete(post);
      if (outcome === 'done') found.clear();
      if (outcome !== 'undone') deeds.count++;
    },
  };
}
