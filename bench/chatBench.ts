import type { Page } from '@playwright/test';
import { bubble, composer, putChat, sendButton } from '../e2e/support/chat.ts';
import { inBrowser, type Measure, measure } from './browser.ts';
import { type Row, row } from './row.ts';

const MESSAGES = 5000;

/** Opening a long chat, and writing in it. */
export function chatBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const [ana, bo] = [await openSession('ana'), await openSession('bo')];
    await putChat(backend, 'long', ['ana', 'bo'], MESSAGES);
    const opened = await measure(ana, opening);
    const own = await measure(ana, (page) => delivery(page, page));
    const other = await measure(ana, (sender) => measure(bo, (reader) => delivery(sender, reader), 1), 3);
    return [
      row(`a chat of ${MESSAGES} messages shows its newest`, opened, 'ms', '≤ 1.5 s'),
      row('an own message shows after "Enviar"', own, 'ms', '≤ 100 ms'),
      row('a message shows on the other side', other, 'ms', '≤ 300 ms'),
    ];
  });
}

/** The clock's time at which a message with this text is on the page. */
function shownAt(page: Page, text: string): Promise<number> {
  return page.evaluate(async (awaited) => {
    const messages = () => [...document.querySelectorAll('[data-testid=message]')];
    while (!messages().some(({ textContent }) => textContent === awaited)) await new Promise(requestAnimationFrame);
    return Date.now();
  }, text);
}

function pressedAt(button: HTMLElement): number {
  const now = Date.now();
  button.click();
  return now;
}

const opening: Measure = async (page) => {
  await page.goto('/menu/messages');
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  const start = await page.getByRole('button', { name: /^bo / }).evaluate(pressedAt);
  return (await shownAt(page, `Mensaje ${MESSAGES}`)) - start;
};

async function delivery(sender: Page, reader: Page): Promise<number> {
  for (const page of new Set([sender, reader])) {
    await page.goto('/menu/chat?chatId=long');
    await bubble(page, `Mensaje ${MESSAGES}`).waitFor();
  }
  const text = `Hola ${Date.now()}`;
  await composer(sender).fill(text);
  // Opening the chat has marked its notices read: that has to end first.
  await sender.waitForTimeout(1500);
  const [shown, pressed] = await Promise.all([shownAt(reader, text), sendButton(sender).evaluate(pressedAt)]);
  await sender.waitForTimeout(500);
  return shown - pressed;
}
