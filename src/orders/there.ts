/** A block that isn't there may come as an empty one. */
export const there = <Block extends object>(block?: Block) =>
  Object.keys(block ?? {}).length ? block : undefined;
