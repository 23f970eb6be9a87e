/** By then a layer that came has slid in. */
const SETTLED = 250;

/**
 * Windows lie over one another, and dialogs over their window: each is a child with the class
 * "layer". Only the top one answers; one marked as leaving no longer counts.
 */
export function settleLayers(parent: Element) {
  const layers = [...parent.querySelectorAll<HTMLElement>(':scope > .layer')];
  const top = layers.findLast((layer) => !('leaving' in layer.dataset));
  for (const layer of layers) {
    layer.toggleAttribute('data-covered', layer !== top);
    if (layer === top || 'leaving' in layer.dataset) layer.inert = layer !== top;
  }
  // The browser styles all of a covered layer anew, so the one that covers it is painted first.
  setTimeout(() => {
    for (const layer of layers) layer.inert = 'covered' in layer.dataset;
  }, SETTLED);
}
