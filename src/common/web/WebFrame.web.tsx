/*
 * Shows a page of the app in an iframe once a request has proved that it can be had, and passes on
 * the text it posts. Until then, or after a failure, nothing is drawn.
 */
import { useEffect, useRef, useState } from 'react';
import { useStable } from '../../app/useStable';
import type { WebFrameProps } from './WebFrame';

interface Message {
  source: object | null;
  data: unknown;
}
type Listening = (event: 'message', listener: (message: Message) => void) => void;
declare const addEventListener: Listening;
declare const removeEventListener: Listening;

/** The same, in a sandbox: the page runs its scripts and reaches nothing of the app. */
export function WebFrame({ page, title, onMessage, onFail }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement & { contentWindow?: object }>(null);
  const [isThere, setIsThere] = useState(false);
  const address = `/${page}`;

  const fail = useStable(onFail);
  useEffect(() => {
    const asking = new AbortController();
    fetch(address, { signal: asking.signal }).then(
      ({ ok }) => (ok ? setIsThere(true) : fail()),
      () => asking.signal.aborted || fail(), // a frame doesn't tell
    );
    // Aborting rejects the pending fetch; the `aborted` check above keeps that from counting as a
    // failure.
    return () => asking.abort();
  }, [address, fail]);

  const hear = useStable(({ source, data }: Message) => {
    // Messages from other windows arrive here too. The sandboxed page has an opaque origin, so its
    // window tells it apart.
    if (source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
  });
  useEffect(() => {
    addEventListener('message', hear);
    return () => removeEventListener('message', hear);
  }, [hear]);

  return (
    isThere && (
      <iframe ref={frame} src={address} title={title} sandbox="allow-scripts" style={STYLE} />
    )
  );
}

const STYLE = { flex: 1, border: 0 };
