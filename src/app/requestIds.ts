import { useFocusEffect } from '@react-navigation/native';
import { pull } from 'es-toolkit';
import { useCallback, useState } from 'react';

/** By url and parameters, the ids of posts that got no reply. */
type Unanswered = Map<string, string>;

/** Those of the pages in front, one a window, the newest last; the first is for what no page sends. */
const inFront: Unanswered[] = [new Map()];

/** For a page: what it sends again is the same until the page is left, and then something new. */
export function useRequestIds() {
  const [own] = useState<Unanswered>(() => new Map());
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
 * had, by which the server knows it.
 */
export function requestId(post: string) {
  const own = inFront[inFront.length - 1];
  const id = own.get(post) ?? newId();
  return {
    id,
    settle(isAnswered: boolean) {
      if (isAnswered) own.delete(post);
      else own.set(post, id);
    },
    /** The page that sent it is no longer the one that shows. */
    isLeft: () => own !== inFront[inFront.length - 1],
  };
}
