import type { News } from '../../../school/phone';
import type { Api } from '../request';
import { readStore } from '../store';
import { askPhones } from './askPhones';
import './news.css';

const SHOWN = 4000;

/** What the school writes to parents and staff arrives by itself, right after what caused it. */
export function withNews(api: Api): Api {
  let hasPhones = true;

  async function read(org_id: number, since: number) {
    const params = { org_id: String(org_id), since: String(since) };
    const news = await askPhones<News[]>(api, 'news', params);
    hasPhones = !!news;
    if (news?.length) show(news);
  }

  return async (request) => {
    const since = Date.now() / 1000;
    const reply = await api(request);
    const org = readStore('org');
    const isChange = request.method === 'POST' && reply.ok;
    if (hasPhones && isChange && org) read(org.id, since).catch(() => {});
    return reply;
  };
}

let last: HTMLElement | undefined;

function show(news: News[]) {
  const [{ to, text }] = news;
  const banner = document.createElement('div');
  banner.className = 'news';
  banner.role = 'status';
  banner.dataset.to = `发给${to}${news.length > 1 ? `等${news.length}人` : ''}`;
  banner.textContent = text.replace(/^【.*?】/, '');
  last?.remove();
  last = banner;
  document.body.append(banner);
  setTimeout(() => banner.remove(), SHOWN);
}

/** Taps go through it, and whoever taps there wants to see what is under it. */
document.addEventListener(
  'pointerdown',
  ({ clientX: x, clientY: y }) => {
    const { left, right, top, bottom } = last?.getBoundingClientRect() ?? new DOMRect();
    if (x >= left && x <= right && y >= top && y <= bottom) last?.remove();
  },
  true,
);
