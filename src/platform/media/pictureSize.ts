/** The longest side of a chosen picture: enough wherever pictures are shown, and far below what uploads may weigh. */
export const LONGEST_SIDE = 1600;
