import { expect, signIn, test } from './support/test.ts';

for (const [address, label, steps, committed, tidied] of [
  ['/menu/invite-friends', 'Código de invitación', ['a', 'ab', 'abc'], 'abc', 'ABC'],
  ['/edit-profile', 'Usuario', ['王', '王我', "wang'wei"], 'WangWei', 'wangwei'],
] as const) {
  test(`what an input method composes at ${address} is left alone, and tidied afterwards`, async ({
    page,
    backend,
  }) => {
    await backend.account({ uid: 'ana' });
    await signIn(page, 'ana');
    await page.goto(address);
    const field = page.getByRole('textbox', { name: label, exact: true });
    await field.fill('');
    const keyboard = await page.context().newCDPSession(page);
    for (const text of steps) {
      const caret = { selectionStart: text.length, selectionEnd: text.length };
      await keyboard.send('Input.imeSetComposition', { text, ...caret });
      await expect(field).toHaveValue(text);
    }
    await keyboard.send('Input.insertText', { text: committed });
    await field.blur();
    await expect(field).toHaveValue(tidied);
  });
}
