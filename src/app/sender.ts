import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { pull } from 'es-toolkit';
import isEqual from 'fast-deep-equal';
import { useCallback, useLayoutEffect, useState } from 'react';
import { afterPaint } from './afterPaint';
import { ignorePair, lastFront } from './front';

/** A page as the one that sends. */
export interface Sender {
  /** By url and parameters, the ids of posts that got no reply. */
  unanswered: Map<string, string>;
  /** Ends with the last post that is under way, or look-up that the user waits for. */
  awaited: Promise<unknown>;
  /** How many posts are under way that the user waits for. */
  posts: number;
  /** Something was submitted, and its post isn't done: it may still look something up, or upload it. */
  isSubmitted?: boolean;
  /** The user has gone back, and the page ends what it is sending first. */
  isEnding?: boolean;
  /** What was submitted wasn't sent, or was refused, since the user has gone back. */
  isRefused?: boolean;
  /** What somebody has typed since, by field: how much of it is lost on the way back. */
  typed: Map<string, number>;
  /** Its replies come too late. */
  isLeft?: boolean;
}
const newSender = (): Sender => ({
  unanswered: new Map(),
  awaited: Promise.resolve(),
  posts: 0,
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

/** Has a page know what it waits for: posts under the overlay are ended before it is left. */
export function awaitAnswer(page: Sender, answered: Promise<unknown>, isSent: boolean) {
  if (isSent) page.posts++;
  const ended = answered.catch(() => {}).then(() => void (isSent && page.posts--));
  page.awaited = Promise.all([page.awaited, ended]).then(() => {}); // or it would hold every reply
}

/**
 * Runs what sends something. It counts as being sent from the tap on, with what it looks up or uploads first,
 * so no step back drops it. If nothing was sent in the end, or the last of it was refused, the page stays.
 */
export async function submit(send: () => Promise<void>) {
  const page = sender();
  page.isSubmitted = true;
  try {
    await send();
    page.isRefused ||= page.isSubmitted;
  } catch (error) {
    page.isRefused = true;
    throw error;
  } finally {
    page.isSubmitted = false;
  }
}

const isSending = (page: Sender) => page.posts > 0 || !!page.isSubmitted;

/**
 * Resolves once the page has sent what it is sending, and has done what follows, with whether it may be
 * left then: not if something was refused, nor if a question or another page has come up. What only loads,
 * such as a picker, is not waited for.
 */
export async function sendingEnds() {
  const page = sender();
  if (!isSending(page)) return true;
  const { changes } = lastFront;
  page.isEnding = true;
  page.isRefused = false;
  ignorePair(); // a doubled step back is one
  for (let awaited: unknown; awaited !== page.awaited; ) {
    awaited = page.awaited;
    await awaited;
    await new Promise<void>((done) => setTimeout(done, 0));
  }
  page.isEnding = false;
  await new Promise<void>(afterPaint);
  return !page.isRefused && page === sender() && changes === lastFront.changes;
}

/**
 * The user's own way back from the page in front. What is being sent ends first: see `sendingEnds`. The
 * second time the page is left at once, and whatever it still waits for is given up. Answers with whether
 * it has been left.
 */
export function leave(goBack: () => void) {
  const page = sender();
  const go = () => {
    giveUp();
    goBack();
  };
  if (!isSending(page) || page.isEnding) {
    go();
    return true;
  }
  sendingEnds().then((isOver) => isOver && go());
  return false;
}

/** For a page. Stands before its content, which sends in its first effects: React runs those in order. */
export function SenderOfPage() {
  const [own] = useState(newSender);
  const comeToFront = useCallback(() => {
    if (!inFront.includes(own)) inFront.push(own);
    return () => void pull(inFront, [own]);
  }, [own]);
  const navigation = useNavigation();
  useLayoutEffect(
    () => (navigation.isFocused() ? comeToFront() : undefined),
    [navigation, comeToFront],
  );
  useFocusEffect(comeToFront);
  return null;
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

/** Something that this page sent got no reply: what has changed since may be its own doing. */
export const mayBeDone = () => sender().unanswered.size > 0;

/** What a page finds changed when it looks again tells what became of its posts: the next one is new. */
export function seeNews({ unanswered }: Sender, before: unknown, now: unknown) {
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
