/** The system shows alerts by itself. */
export function AlertHost() {
  return null;
}
