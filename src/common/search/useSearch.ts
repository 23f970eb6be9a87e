import { useEffect, useRef, useState } from 'react';
import type { Paging } from '../../app/api';
import { useStable } from '../../app/useStable';

const PAGE_SIZE = 20;

export type Search<Row> = ReturnType<typeof useSearch<Row>>;

interface Options<Row> {
  /** The endpoint answers page by page. Rows of other kinds among them need a look at what came. */
  paged?: boolean | ((rows: Row[]) => boolean);
  /** How many rows a page has. */
  size?: number;
  /** What is known of a text without asking: shown at every letter, until the reply comes. */
  known?: (text: string) => Row[];
  /** Leaves out what the endpoint finds besides. */
  keeps?: (row: Row) => boolean;
}
interface Typed {
  text: string;
  composing: boolean;
  /** No more letters are to come. */
  atOnce?: boolean;
}
interface Found<Row> {
  text: string;
  rows: Row[];
  /** The page to come, if any. */
  next?: number;
  /** The endpoint has answered. */
  isReply?: boolean;
}

/**
 * Searches half a second after the last letter, an empty text included. Only the reply to the
 * present text is shown. Drawn by `CommonSearchView`.
 */
export function useSearch<Row>(
  find: (text: string, paging: Paging) => Promise<Row[]>,
  { paged = false, size = PAGE_SIZE, known, keeps = () => true }: Options<Row> = {},
) {
  const [visible, setVisible] = useState(false);
  const [typed, setTyped] = useState<Typed>();
  const [busy, setBusy] = useState(false);
  const [found, setFound] = useState<Found<Row>>();
  const [moreFailed, setMoreFailed] = useState(false);
  /** The request whose reply counts: replies to older ones come too late. */
  const newest = useRef(0);
  /** What has been done since it was sent: its reply may not know of it yet. */
  const changes = useRef<((rows: Row[]) => Row[])[]>([]);

  const load = useStable(async (text: string, pn: number, before: Row[]) => {
    const turn = ++newest.current;
    changes.current = [];
    setBusy(true);
    setMoreFailed(false);
    const rows = await find(text, { pn, cpp: size }).then(
      (found = []) => found,
      () => undefined,
    );
    if (turn !== newest.current) return;
    setBusy(false);
    if (!rows) return setMoreFailed(pn > 0);
    const hasMore = typeof paged === 'function' ? paged(rows) : paged && rows.length === size;
    const next = hasMore ? pn + 1 : undefined;
    const all = changes.current.reduce(
      (rows, change) => change(rows),
      [...before, ...rows.filter(keeps)],
    );
    setFound({ text, rows: all, next, isReply: true });
    if (next && all.length < size) load(text, next, all); // too few are left to scroll to more
  });

  useEffect(() => {
    if (!typed || typed.composing) return;
    const timer = setTimeout(load, typed.atOnce ? 0 : 500, typed.text, 0, []);
    return () => {
      clearTimeout(timer);
      newest.current++;
    };
  }, [typed, load]);

  const isMissed = !!found?.text && found.text === typed?.text && found.isReply && !found.next;
  return {
    visible,
    text: typed?.text ?? '',
    /** Nothing is searched while the input method still puts characters together. */
    setText(text: string, composing = false) {
      setTyped({ text, composing });
      if (known && !composing) setFound({ text, rows: known(text).filter(keeps) });
    },
    busy,
    /** An empty list says that a text was searched in vain: until then, there is none. */
    found: found?.rows.length || isMissed ? found?.rows : undefined,
    next: found?.next,
    moreFailed,
    /** Puts what has been done with a row into the rows found. */
    change(fresh: (rows: Row[]) => Row[]) {
      changes.current.push(fresh);
      setFound((old) => old && { ...old, rows: fresh(old.rows) });
    },
    more: () => void (found?.next && !busy && load(found.text, found.next, found.rows)),
    /** Searches for the same text once more, when a filter beside it has changed. */
    again: () => setTyped((old) => ({ text: old?.text ?? '', composing: false, atOnce: true })),
    show: () => setVisible(true),
    close() {
      setVisible(false);
      setTyped(undefined);
      setFound(undefined);
      setBusy(false);
    },
  };
}
