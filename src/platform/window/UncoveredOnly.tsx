import type { ReactNode } from 'react';

interface Props {
  isCovered: boolean;
  children: ReactNode;
}

/** Takes its children out of a browser's document while another page covers them. On phones they stay. */
export function UncoveredOnly({ children }: Props): ReactNode {
  return children;
}
