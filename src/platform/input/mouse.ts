/** Whether the main pointer is a mouse or a trackpad. Browsers only. */
export function hasMouse(): boolean {
  return false;
}
