/** A list that keeps its order. No two of its items may compare as equal. */
export class SortedList<T> {
  readonly #items: T[];
  readonly #compare: (a: T, b: T) => number;

  constructor(items: T[], compare: (a: T, b: T) => number) {
    this.#items = items.sort(compare);
    this.#compare = compare;
  }

  get items(): readonly T[] {
    return this.#items;
  }

  add(item: T): void {
    this.#items.splice(this.#placeOf(item), 0, item);
  }

  /** The item has to be in the list. */
  remove(item: T): void {
    this.#items.splice(this.#placeOf(item), 1);
  }

  /** Where the items end that pass the test: all that do must come before all that do not. */
  endOf(test: (item: T) => boolean): number {
    let low = 0;
    let high = this.#items.length;
    while (low < high) {
      const middle = (low + high) >>> 1;
      if (test(this.#items[middle] as T)) low = middle + 1;
      else high = middle;
    }
    return low;
  }

  #placeOf(item: T): number {
    return this.endOf((other) => this.#compare(other, item) < 0);
  }
}
