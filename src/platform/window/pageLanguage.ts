/** Tells the browser, and with it screen readers, which language the page is in. A phone has no such setting. */
export function setPageLanguage(_code: string): void {}
