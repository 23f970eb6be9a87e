import { useState } from 'react';

/** Holds what the user has begun, for when it is shown again. */
export interface Kept {
  state?: unknown;
}

/** `useState` for what outlasts the component. */
export function useKept<State>(kept: Kept, first: State) {
  const [state, setState] = useState((kept.state as State | undefined) ?? first);
  const set = (fresh: State) => {
    kept.state = fresh;
    setState(fresh);
  };
  return [state, set] as const;
}
