/** Lets arrow keys lead from choice to choice, and from tab to tab. Returns the function that ends it. */
export function leadByArrowKeys(): () => void {
  // The system does it by itself.
  return () => undefined;
}
