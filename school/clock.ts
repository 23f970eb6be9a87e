/** In whole seconds, as records keep their times. */
export const now = () => Math.floor(Date.now() / 1000);

const two = (n: number) => String(n).padStart(2, '0');

/** "YYYY-MM-DD". A large school asks for it a million times, which a pattern would be too slow for. */
export function dayAt(seconds: number) {
  const date = new Date(seconds * 1000);
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** The day that is some days from now. */
export const inDays = (days: number) => dayAt(now() + days * 86_400);
export const today = () => inDays(0);
