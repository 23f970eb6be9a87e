import type { ApiError } from '../../app/api';

/** For requests that are sent together: without network all fail alike, and only one of them tells. */
export function tellOnce<Requests extends readonly unknown[]>(requests: readonly [...Requests]) {
  const reasons = new Set<string>();
  for (const request of requests) {
    Promise.resolve(request).catch((error: ApiError) => {
      error.isTold ||= reasons.has(error.msg);
      reasons.add(error.msg);
    });
  }
  return requests;
}
