import { type ComponentType, useEffect, useState } from 'react';
import { afterPaint } from './afterPaint';
import { MissingPage } from './MissingPage';
import type { PageEntry } from './page';
import { allPages, tables } from './pageTable';
import { useAppWindow } from './WindowParams';

type Entry = PageEntry<never>;
type Content = ComponentType<object>;

const fetched = new Map<Entry, Content>();

async function fetchContent(entry: Entry) {
  const content = fetched.get(entry) ?? ((await entry.load()).default as Content);
  fetched.set(entry, content);
  return content;
}

/** What is likely to be opened next: a tab's rows, the other tabs, or the pages beside one in its table. */
async function neighbours(entry: Entry) {
  const pages = await allPages();
  const tabs = Object.values(tables.tabPages);
  if (tabs.includes(entry)) return entry.rowPage ? [pages[entry.rowPage], ...tabs] : tabs;
  const all = Object.values(pages);
  const place = all.indexOf(entry);
  return place < 0 ? [] : all.slice(Math.max(0, place - 8), place + 8);
}

/** What can't be had now is fetched again when it is opened. */
async function prefetchBeside(entry: Entry) {
  const likely = await neighbours(entry).catch(() => []);
  for (const next of likely) fetchContent(next).catch(() => {});
}

/** A page's component: at once if it has been fetched, which happens to a page's neighbours too. */
export function useContent(name: string) {
  const { isTab } = useAppWindow();
  const entry = (isTab ? tables.tabPages : tables.pages)[name];
  const [content, setContent] = useState(() => fetched.get(entry));
  useEffect(() => {
    if (!content) {
      const open = async () => {
        const known = entry ?? (await allPages())[name];
        return known ? fetchContent(known) : MissingPage;
      };
      open().then(
        (fresh) => setContent(() => fresh),
        (error) =>
          setContent(() => {
            throw error; // for the page's guard
          }),
      );
      return;
    }
    // Unbundled, they are hundreds of files, which whatever is opened next would have to wait for.
    if (!__DEV__ && entry) return afterPaint(() => void prefetchBeside(entry));
  }, [name, entry, content]);
  return content;
}
