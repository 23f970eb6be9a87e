import { useState } from 'react';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';

/** A purchase on a form, and what tells it from others that are alike. */
interface Entry {
  key: number;
  item: OrderCardItem;
}

let count = 0;
const entryOf = (item: OrderCardItem): Entry => ({ key: ++count, item });

/**
 * The purchases of a form. What their editor hands back comes as the page's parameter `card_item`:
 * one that was being edited takes its own place again, any other one is new.
 */
export function useOrderItems(given: OrderCardItem[], card_item?: OrderCardItem) {
  const [entries, setEntries] = useState(() => given.map(entryOf));
  /** The one that is being edited. */
  const [edited, setEdited] = useState(0);
  const [taken, setTaken] = useState<OrderCardItem>();

  const change = (key: number, fresh: Partial<OrderCardItem>) =>
    setEntries((old) =>
      old.map((one) => (one.key === key ? { key, item: { ...one.item, ...fresh } } : one)),
    );
  if (card_item && card_item !== taken) {
    const { status, ...item } = card_item;
    setTaken(card_item);
    setEntries((old) =>
      status === 'update'
        ? old.map((one) => (one.key === edited ? { ...one, item } : one))
        : [...old, entryOf(item)],
    );
  }
  return {
    entries,
    items: entries.map(({ item }) => item),
    /** What the editor is opened with. */
    edit(key: number, item: OrderCardItem) {
      setEdited(key);
      return { ...item, status: 'update' as const };
    },
    change,
    remove: (key: number) => setEntries((old) => old.filter((one) => one.key !== key)),
    clear: () => setEntries([]),
  };
}
