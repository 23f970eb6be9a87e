/**
 * Windows lie over one another, and dialogs over their window: each is a child with the class
 * "layer". Only the top one answers; one marked as leaving no longer counts.
 */
export function settleLayers(parent: Element) {
  const layers = [...parent.querySelectorAll<HTMLElement>(':scope > .layer')];
  const top = layers.findLast((layer) => !('leaving' in layer.dataset));
  for (const layer of layers) layer.inert = layer !== top;
}
