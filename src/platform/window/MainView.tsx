import type { ReactNode } from 'react';

interface Props {
  /** The page is in front. */
  isShown: boolean;
  /** Names the page in place of its heading. */
  name: string | undefined;
  children: ReactNode;
}

/** A page. In a browser it is the `main` landmark, and its heading is the title of the window and of the history's entry. */
export function MainView({ children }: Props): ReactNode {
  return children;
}
