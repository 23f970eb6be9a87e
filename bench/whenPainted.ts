/**
 * Runs in the page: the milliseconds until a text is painted, from the next tap, or without one
 * from the page's start.
 */
export const whenPainted = (text: string) =>
  new Promise<number>((resolve) => {
    let from = 0;
    const start = ({ timeStamp }: Event) => {
      from = timeStamp;
    };
    addEventListener('click', start, { capture: true, once: true });

    const observer = new MutationObserver((changes) => {
      const nodes = changes.flatMap(({ target, addedNodes }) => [
        ...(target instanceof Text ? [target] : addedNodes),
      ]);
      if (!nodes.some((node) => node.textContent?.includes(text))) return;
      observer.disconnect();
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => resolve(performance.now() - from); // comes after the frame
        port2.postMessage(null);
      });
    });
    observer.observe(document, { childList: true, characterData: true, subtree: true });
  });
