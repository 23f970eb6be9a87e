import { type ComponentType, useEffect, useState } from 'react';
import { afterPaint } from './afterPaint';
import type { PageEntry } from './page';
import { tables } from './pageTable';

type Entry = PageEntry<never>;
type Content = ComponentType<object>;

const fetched = new Map<Entry, Content>();

async function fetchContent(entry: Entry) {
  const content = fetched.get(entry) ?? ((await entry.load?.())?.default as Content);
  if (content) fetched.set(entry, content);
  return content;
}

/** What is likely to be opened next: a tab's rows, the other tabs, or the pages beside one in its table. */
function neighbours(entry: Entry) {
  const tabs = Object.values(tables.tabPages);
  if (tabs.includes(entry)) return entry.rowPage ? [tables.pages[entry.rowPage], ...tabs] : tabs;
  const all = Object.values(tables.pages);
  const place = all.indexOf(entry);
  return place < 0 ? [] : all.slice(Math.max(0, place - 8), place + 8);
}

/** One that can't be had now is fetched again when it is opened. */
const prefetch = (entry: Entry) => void fetchContent(entry).catch(() => {});

/** A page's component: at once if it has been fetched, which happens to a page's neighbours too. */
export function useContent(entry?: Entry) {
  const [content, setContent] = useState(() => entry && fetched.get(entry));
  useEffect(() => {
    if (!entry?.load) return;
    if (!content) {
      fetchContent(entry).then(
        (fresh) => setContent(() => fresh),
        (error) =>
          setContent(() => {
            throw error; // for the page's guard
          }),
      );
      return;
    }
    // Unbundled, they are hundreds of files, which whatever is opened next would have to wait for.
    if (!__DEV__) return afterPaint(() => neighbours(entry).forEach(prefetch));
  }, [entry, content]);
  return content;
}
