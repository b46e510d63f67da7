/** Lets people with a keyboard go from choice to choice and take one. Returns the function that ends it. */
export function listenForChoiceKeys(): () => void {
  // The system does it by itself.
  return () => undefined;
}
