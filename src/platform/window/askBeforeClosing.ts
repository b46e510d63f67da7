/** While something runs that closing the window would lose, a browser asks first. Returns the function that ends it. */
export function askBeforeClosing(): () => void {
  // Apps have no such question.
  return () => undefined;
}
