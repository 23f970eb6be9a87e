/*
 * Keeps the state of a search field that can be opened and closed. Setting the text starts a wait
 * of 500 ms, and each further change cancels that wait and disowns a request already sent. A
 * failed search keeps the rows found before.
 */
import { useEffect, useState } from 'react';
import { useStable } from '../../app/useStable';

/** Searches half a second after the last letter. Only the reply to the present text is shown. */
export function useSearch<Row>(find: (text: string) => Promise<Row[]>) {
  const [visible, setVisible] = useState(false);
  const [text, setText] = useState<string>();
  const [busy, setBusy] = useState(false);
  const [found, setFound] = useState<Row[]>([]);
  const newest = useStable(find);

  useEffect(() => {
    // Undefined means nothing typed yet, or closed. An empty text does get searched.
    if (text === undefined) return;
    let current = true;
    const timer = setTimeout(async () => {
      setBusy(true);
      const rows = await newest(text).catch(() => undefined);
      if (!current) return;
      setBusy(false);
      if (rows) setFound(rows);
    }, 500);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [text, newest]);

  const close = () => {
    setVisible(false);
    setText(undefined);
    setFound([]);
    // The reply under way returns early once the text is gone, so it won't clear this itself.
    setBusy(false);
  };
  return { visible, text, busy, found, setText, show: () => setVisible(true), close };
}
