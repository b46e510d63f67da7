/** Tells the workers which commits to leave alone: those start no review, and move neither level nor streak. */
export class Quiet {
  #isOn = false;

  get isOn(): boolean {
    return this.#isOn;
  }

  during(work: () => void): void {
    this.#isOn = true;
    try {
      work();
    } finally {
      this.#isOn = false;
    }
  }
}
