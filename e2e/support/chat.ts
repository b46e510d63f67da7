import type { Page } from '@playwright/test';
import type { TestBackend } from './backend.ts';

export const composer = (page: Page) => page.getByRole('textbox', { name: 'Escribe tu mensaje...' });
export const sendButton = (page: Page) => page.getByRole('button', { name: 'Enviar', exact: true });
export const bubble = (page: Page, text: string) => page.getByTestId('message').getByText(text, { exact: true });

/** A chat of two people with the messages "Mensaje 1" to "Mensaje {count}". */
export async function putChat(backend: TestBackend, id: string, participants: [string, string], count = 0) {
  await backend.put(`chats/${id}`, { participants, updatedAt: { $time: -1000 } });
  for (let number = 1; number <= count; number++) {
    await backend.put(`chats/${id}/messages/m${number}`, {
      text: `Mensaje ${number}`,
      senderId: participants[number % 2] ?? '',
      createdAt: { $time: (number - count - 1) * 60_000 },
    });
  }
}
