import { isEqual, omit } from 'es-toolkit';
import { useState } from 'react';
import type { Loading, Paging } from '../../app/api';
import { useGrowingList } from '../../common/list/useGrowingList';
import type { TimeSlot } from '../../common/time/TimeSlot';
import { type DetailRow, idOf } from '../details/DetailRow';
import { type Asks, askAll, type Part, type Parts } from './parts';
import { useArrived } from './useArrived';

/** What an analysis is asked for with, besides wishes of its own. */
export interface Query {
  /** None where only the present counts. */
  period?: TimeSlot;
  /** What the rows are about: teachers, courses … */
  dimension: string;
  /** Which of a row's figures is shown. */
  figure: string;
}

interface Options<Wish, Of, Reply> {
  query: Wish;
  /** What stands over the rows. */
  parts: Of;
  rows: (query: Wish, paging: Paging, loading: Loading) => Promise<Reply>;
  /** Whether the rows of a dimension come page by page; else all come at once. */
  paged?: (dimension: string) => boolean;
  size?: number;
}

interface Answer<Of, Reply> {
  parts: Parts<Of>;
  rows: Part<Reply>;
  isPaged?: boolean;
}

/**
 * A period, its figures, and rows by one dimension: the figures show as they come, and from then on all
 * change together, once all have answered.
 * Drawn by `AnalysisPage`.
 */
export function useAnalysis<
  Wish extends Query,
  Of extends Asks<Wish>,
  Reply extends { list?: DetailRow[] },
>({ parts: asks, rows, paged, size = 20, ...options }: Options<Wish, Of, Reply>) {
  /** Chosen since the rows came: they have all figures. */
  const [picked, pick] = useState<{ query: Wish; figure: string }>();

  const { arrived, arrive } = useArrived<Wish, Of>(asks);

  async function load(paging: Paging, loading: Loading, query: Wish): Promise<Answer<Of, Reply>> {
    const shown = list.first;
    const isSame = query === list.query;
    const isPaged = paged?.(query.dimension);
    const askRows = () => rows(query, paging, loading);
    if (shown && (paging.pn || (!isSame && isSameTop(query, list.query)))) {
      return { parts: shown.parts, rows: { data: await askRows() }, isPaged };
    }
    const before = {
      parts: { ...shown?.parts, rows: shown?.rows },
      isSame,
      arrive: !shown && isSame ? arrive : undefined,
    };
    const parts = await askAll({ ...asks, rows: askRows }, query, loading, before);
    return { parts, rows: parts.rows as Part<unknown> as Part<Reply>, isPaged };
  }
  const list = useGrowingList(
    { ...options, id: idOf, load },
    {
      first: { pn: 0, cpp: size },
      next: ({ rows, isPaged }: Answer<Of, Reply>, { pn, cpp }: Paging) =>
        isPaged && (rows.data?.list ?? []).length >= cpp ? { pn: pn + 1, cpp } : undefined,
      groups: ({ rows }) => groupsOf(rows),
    },
  );
  const details = list.first?.rows ?? (arrived as { rows?: Part<Reply> } | undefined)?.rows;

  const query =
    picked?.query === list.query ? { ...list.query, figure: picked.figure } : list.query;
  return {
    list: list.first || !details ? list : { ...list, groups: groupsOf(details) },
    query,
    parts: list.first?.parts ?? arrived,
    /** The reply with the first rows, for what it tells besides. */
    details,
    /** Asks for something else, `ask({ period })`, and not for what is there. */
    ask(wish: Partial<Wish>) {
      const next = { ...query, ...wish };
      if (!isEqual(next, query)) list.reload(next);
    },
    pickFigure: (figure: string) => pick({ query: list.query, figure }),
  };
}

const groupsOf = ({ data }: Part<{ list?: DetailRow[] }>) => [
  { period_str: '', list: data?.list ?? [] },
];

/** Rows by another dimension leave what stands over them as it is. */
const isSameTop = (one: Query, other: Query) =>
  isEqual(omit(one, ['dimension', 'figure']), omit(other, ['dimension', 'figure']));
