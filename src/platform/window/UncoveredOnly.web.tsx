import type * as Native from './UncoveredOnly';

export const UncoveredOnly: typeof Native.UncoveredOnly = ({ isCovered, children }) => (isCovered ? null : children);
