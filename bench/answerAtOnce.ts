/**
 * Runs in the page, before the app: what the school has been asked once, it answers at once from
 * then on. So the time is the app's own.
 */
export function answerAtOnce() {
  const answers = new Map<string, string>();
  const ask = window.fetch;

  async function keep(url: string, response: Response) {
    if (response.ok) answers.set(url, await response.text());
  }
  window.fetch = async (...args) => {
    const { url, method } = new Request(...args);
    const answer = answers.get(url);
    if (answer !== undefined) return Object.assign(new Response(), { text: async () => answer });
    const response = await ask(...args);
    if (method === 'GET' && url.includes('/api/')) keep(url, response.clone());
    return response;
  };
}
