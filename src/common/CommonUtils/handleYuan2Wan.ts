/** From 10000 yuan on "1.23万"; smaller amounts as they are. */
export function handleYuan2Wan(yuan?: number | string | null) {
  if (!yuan) return '0';
  const amount = Number(yuan);
  return amount < 10000 ? String(yuan) : `${(Math.round(amount / 100) / 100).toFixed(2)}万`;
}
