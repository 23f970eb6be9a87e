/**
 * Runs in the page: the milliseconds until a text is painted, from the next tap, or without one
 * from the page's start. The text is new on the page, or was kept out of sight.
 */
export const whenPainted = (text: string) =>
  new Promise<number>((resolve, reject) => {
    setTimeout(() => reject(new Error(`Nothing painted ${text}`)), 20_000);
    let from = 0;
    const start = ({ timeStamp }: Event) => {
      from = timeStamp;
    };
    addEventListener('click', start, { capture: true, once: true });

    const kept = [...document.querySelectorAll('*')].filter(
      (one) => !one.children.length && one.textContent.includes(text) && !one.checkVisibility(),
    );
    const observer = new MutationObserver((changes) => {
      const nodes = changes.flatMap(({ target, addedNodes }) => [
        ...(target instanceof Text ? [target] : addedNodes),
      ]);
      const isNew = nodes.some((node) => node.textContent?.includes(text));
      if (!isNew && !kept.some((one) => one.checkVisibility())) return;
      observer.disconnect();
      const end = () => resolve(performance.now() - from);
      // Comes right after the frame, before whatever else is waiting.
      requestAnimationFrame(() => scheduler.postTask(end, { priority: 'user-blocking' }));
    });
    observer.observe(document, {
      childList: true,
      characterData: true,
      attributes: true,
      subtree: true,
    });
  });
