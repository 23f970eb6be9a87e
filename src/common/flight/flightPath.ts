export interface Flight {
  startX: number;
  startY: number;
  endX: number;
  endY: number;
  /** The arc's top keeps this far from the top edge, where both ends leave it the room. */
  vertexRtop?: number;
  /** The higher, the fewer points. */
  speed?: number;
}

/**
 * The points of an arc that rises above its higher end by a third of the way across. The end itself
 * is not among them: it lies one step on.
 */
export function flightPath({ vertexRtop = 20, speed = 1.2, ...flight }: Flight) {
  const { startX, startY, endX, endY } = flight;
  const across = endX - startX;
  const down = endY - startY;
  const higher = Math.min(startY, endY);
  const rise = higher - Math.abs(across) / 3;
  const vertex_top = rise < vertexRtop ? Math.min(vertexRtop, higher) : rise;

  const fineness = Math.log(Math.hypot(across, down)) / 0.05 - 75;
  const count = Math.ceil(Math.min(Math.max(fineness, 30), 100) / speed);

  const k = startY === vertex_top ? 0 : -Math.sqrt((endY - vertex_top) / (startY - vertex_top));
  const vertex_left = (k * startX - endX) / (k - 1);
  const curvature = endX === vertex_left ? 0 : (endY - vertex_top) / (endX - vertex_left) ** 2;

  return Array.from({ length: count }, (_, step) => {
    const x = startX + (across * step) / count;
    const onArc = curvature * (x - vertex_left) ** 2 + vertex_top;
    return { x, y: curvature && step ? onArc : startY + (down * step) / count };
  });
}
