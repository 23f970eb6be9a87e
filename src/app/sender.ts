import { useFocusEffect } from '@react-navigation/native';
import { pull } from 'es-toolkit';
import isEqual from 'fast-deep-equal';
import { useCallback, useState } from 'react';

/** A page as the one that sends. */
interface Sender {
  /** By url and parameters, the ids of posts that got no reply. */
  unanswered: Map<string, string>;
  /** Ends with the last post that is under way, or look-up that the user waits for. */
  awaited: Promise<unknown>;
  /** What somebody has typed since, by field: how much of it is lost on the way back. */
  typed: Map<string, number>;
  /** Its replies come too late. */
  isLeft?: boolean;
}
const newSender = (): Sender => ({
  unanswered: new Map(),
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

const newId = () => Date.now().toString(36) + Math.random().toString(36).slice(2);

/**
 * A post without a reply may have been done. Sent again from the same page it bears the id that it
 * had, by which the server knows it, unless something may have been done there since: that may have
 * undone it.
 */
export function requestId(post: string) {
  const { unanswered } = sender();
  const id = unanswered.get(post) ?? newId();
  return {
    id,
    settle(outcome: 'done' | 'refused' | 'lost') {
      if (outcome === 'refused') return void unanswered.delete(post);
      unanswered.clear();
      if (outcome === 'lost') unanswered.set(post, id);
    },
  };
}

/** What a page finds changed when it looks again tells what became of its posts: the next one is new. */
export function seeNews(before: unknown, now: unknown) {
  const { unanswered } = sender();
  if (unanswered.size && !isEqual(before, now)) unanswered.clear();
}

/** For what must not be done twice: sends it with the ids that it had, whatever was done on the page since. */
export function keepIds<Reply>(send: () => Promise<Reply>) {
  const { unanswered } = sender();
  const ids = [...unanswered];
  return () => {
    for (const [post, id] of ids) unanswered.set(post, id);
    return send();
  };
}
