import { useCallback, useRef, useState } from 'react';
import { type AttachmentItem, isFile, isMedia } from './AttachmentItem';

type Items = AttachmentItem[];

/** Items as a form or a draft gives them, each under a key of its own. */
export const handleAttachments = (given: Items = []): Items =>
  inOrder(given.map((item, index) => ({ ...item, key: `server:${item.type}${index}` })));

/** Pictures and videos first, then recordings, then files; each kind keeps its own order. */
const inOrder = (items: Items) => [
  ...items.filter(isMedia),
  ...items.filter(({ type }) => type === 'audio'),
  ...items.filter(isFile),
];

/** The items of an editor. What `newest` gives holds every change, drawn or not. */
export function useItems(given?: Items) {
  const [items, setItems] = useState(() => handleAttachments(given));
  const held = useRef(items);

  const change = useCallback((step: (items: Items) => Items) => {
    held.current = inOrder(step(held.current));
    setItems(held.current);
  }, []);
  const put = useCallback(
    (key: string | undefined, item: AttachmentItem) =>
      change((items) => items.map((old) => (old.key === key ? { ...item, key } : old))),
    [change],
  );
  const newest = useCallback(() => held.current, []);

  return { items, newest, change, put };
}
export type HeldItems = ReturnType<typeof useItems>;
