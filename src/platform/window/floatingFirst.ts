/** Whether the tab bar and the players, which float over the pages, stand before them. A phone draws what comes last on top. */
export const FLOATING_FIRST: boolean = false;
