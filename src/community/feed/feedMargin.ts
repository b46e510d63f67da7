/** The room on each side of the community feed. The tab's header lines up with it. */
export function feedMargin(tablet: boolean): number {
  return tablet ? 90 : 12;
}
