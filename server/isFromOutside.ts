/** Whether another site's page sent the request. Browsers say so themselves; old ones name the site. */
export function isFromOutside(request: Request) {
  const site = request.headers.get('Sec-Fetch-Site');
  if (site) return site !== 'same-origin' && site !== 'none';
  const origin = request.headers.get('Origin');
  return !!origin && URL.parse(origin)?.host !== request.headers.get('Host');
}
