/** What the school has said so far, and the addresses of its pictures. */
export interface Answers {
  texts: Record<string, string>;
  pictures: string[];
}

/**
 * Runs in the page, before the app: what the school has ever been asked, it answers at once from then
 * on. So the time is the app's own.
 */
export function answerAtOnce(answers: Answers) {
  const { texts, pictures } = answers;
  const ask = window.fetch;
  const isAsked = new Set<string>();

  async function keep(url: string, response: Response) {
    if (response.ok) texts[url] = await response.text();
  }
  window.fetch = async (request, options) => {
    if (!(request instanceof Request)) return ask(request, options);
    const { url, method } = request;
    isAsked.add(new URL(url).pathname);
    const answer = texts[url];
    if (answer !== undefined) return Object.assign(new Response(), { text: async () => answer });
    const response = await ask(request);
    if (method === 'GET' && url.includes('/api/')) keep(url, response.clone());
    return response;
  };

  const held: HTMLImageElement[] = []; // so that the browser keeps them, too
  const load = () => held.push(...pictures.map((src) => Object.assign(new Image(), { src })));
  addEventListener('load', () => requestIdleCallback(load));
  const learn = () => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const seen = files.filter((file) => file.initiatorType === 'img').map((file) => file.name);
    return { texts, pictures: [...new Set([...pictures, ...seen])] };
  };
  const whenAsked = async (path: string) => {
    while (!isAsked.has(path)) await new Promise((again) => setTimeout(again, 50));
  };
  Object.assign(window, { learn, whenAsked });
}
