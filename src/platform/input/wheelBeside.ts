/**
 * Lets the mouse wheel scroll the page also where the pointer isn't over its list, such as in the margins or over a
 * playing video. Phones have no wheel.
 */
export function listenForWheelBeside(): void {}
