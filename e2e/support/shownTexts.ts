import type { Page } from '@playwright/test';

/** Opens an address in the running app, which is much faster than loading it again, and waits until the page is still. */
export async function openWithin(page: Page, address: string): Promise<void> {
  await page.evaluate((to) => {
    history.pushState(null, '', to);
    dispatchEvent(new PopStateEvent('popstate', { state: null }));
  }, address);
  await whenStill(page);
}

/** A page is still when it is drawn and its texts no longer change, but for numbers: a clip's clock never stops. */
export async function whenStill(page: Page): Promise<void> {
  let before = '';
  for (let looks = 0; looks < 25; looks += 1) {
    await page.waitForTimeout(100);
    const now = (await shownTexts(page, '[role=tablist]')).join().replace(/\d+/g, '');
    const isLoading = await page.locator('[role=progressbar]:not([aria-valuenow], [aria-hidden=true])').count();
    if (now === before && now && !isLoading) return;
    before = now;
  }
}

/** All visible texts and spoken labels, but for those inside the given elements. */
export function shownTexts(page: Page, except: string): Promise<string[]> {
  return page.evaluate((skipped) => {
    const texts = new Set<string>();
    const isSkipped = (node: Node) => {
      const element = node instanceof Element ? node : node.parentElement;
      return !element?.checkVisibility({ visibilityProperty: true }) || element.matches(skipped);
    };
    const acceptNode = (node: Node) => (isSkipped(node) ? NodeFilter.FILTER_REJECT : NodeFilter.FILTER_ACCEPT);
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT, acceptNode);
    while (walker.nextNode()) {
      const node = walker.currentNode;
      if (node instanceof Text) texts.add(node.data);
      else if (node instanceof Element)
        for (const name of ['aria-label', 'placeholder', 'alt']) texts.add(node.getAttribute(name) ?? '');
    }
    return [...texts].filter((text) => text.trim());
  }, `script, style, noscript, ${except}`);
}
