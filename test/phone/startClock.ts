/** What begins later than this, nobody waits for. */
const SOON = 500;
const PATIENCE = 5000;

type Work = (...given: unknown[]) => unknown;

/** The timers of one phone. It knows when all that was begun is done. */
export function startClock(onError: (error: Error) => void) {
  const timers = new Map<NodeJS.Timeout, number>();
  let requests = 0;

  function attempt(work: Work, ...given: unknown[]) {
    try {
      work(...given);
    } catch (error) {
      onError(error as Error);
    }
  }
  function wait(work: Work, ms = 0, ...given: unknown[]) {
    const timer = setTimeout(() => {
      timers.delete(timer);
      attempt(work, ...given);
    }, ms);
    timers.set(timer, ms);
    return timer;
  }
  function cancel(timer: NodeJS.Timeout) {
    timers.delete(timer);
    clearTimeout(timer);
  }
  const isBusy = () => requests > 0 || [...timers.values()].some((ms) => ms < SOON);

  return {
    attempt,
    wait,
    cancel,
    /** Counts as begun until it is answered. */
    async answered<Reply>(request: Promise<Reply>) {
      requests++;
      return request.finally(() => requests--);
    },
    async settled() {
      const since = performance.now();
      for (let quiet = 0; quiet < 3 && performance.now() - since < PATIENCE; quiet++) {
        await new Promise((over) => setTimeout(over, 5));
        if (isBusy()) quiet = 0;
      }
    },
    stop: () => [...timers.keys()].forEach(cancel),
  };
}
