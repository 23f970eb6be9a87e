export type Key = string | number;

/** How high rows are, in points. Those never drawn are taken to be as high as the first one. */
export class Heights {
  #known = new Map<Key, number>();
  constructor(private usual: number) {}

  of(key: Key) {
    return this.#known.get(key) ?? this.usual;
  }

  /** Tells how much higher than was thought a row is that was drawn for the first time. */
  learn(key: Key, height: number) {
    if (!height) return 0; // nobody sees the list
    const more = this.#known.has(key) ? 0 : height - this.usual;
    if (!this.#known.size) this.usual = height;
    this.#known.set(key, height);
    return more;
  }
}
