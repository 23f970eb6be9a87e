import { delay } from 'es-toolkit/promise';
import { useState } from 'react';

/** Nobody waits longer for a picture that neither comes nor fails. */
const PATIENCE = 15_000;

/** For a view that is captured once all its pictures are there. Each takes `pictureOf(uri)`. */
export function usePictures(uris: string[]) {
  const [pictures] = useState(() => {
    const missing = new Set(uris);
    let end = (_haveCome: boolean) => {};
    const ended = new Promise<boolean>((resolve) => {
      end = resolve;
    });
    if (!missing.size) end(true);
    return {
      haveCome: () => Promise.race([ended, delay(PATIENCE).then(() => false)]),
      pictureOf: (uri: string) => ({
        source: { uri, cache: 'force-cache' as const },
        onLoad() {
          missing.delete(uri);
          if (!missing.size) end(true);
        },
        onError: () => end(false),
      }),
    };
  });
  return pictures;
}
