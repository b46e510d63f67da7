import { expect, test } from './support/test.ts';

test('somebody who is locked out reaches the support team', async ({ page, backend }) => {
  await backend.account({ uid: 'ana', disabled: true });
  await page.clock.install();
  await page.goto('/');
  await page.getByRole('textbox', { name: 'Correo electrónico' }).fill(' ana@example.com ');
  await page.getByRole('link', { name: '¿Cuenta bloqueada? Contacta con administración' }).click();
  await expect(page.getByRole('textbox', { name: 'Correo de tu cuenta' })).toHaveValue('ana@example.com');
  const request = page.getByRole('button', { name: 'Recibir código por correo' });
  await backend.fault({ target: 'functions/accountHelp', status: 'RESOURCE_EXHAUSTED' });
  await request.click();
  await expect(page.getByRole('alert')).toHaveText('Demasiados intentos. Espera un momento y vuelve a probar.');
  await request.click();

  const code = page.getByRole('textbox', { name: 'Código de 6 dígitos' });
  const verify = page.getByRole('button', { name: 'Verificar y abrir soporte' });
  await expect(code).toBeFocused();
  const mailed = (await backend.outbox()).at(-1)?.code ?? '';
  await code.fill(mailed.slice(1));
  await expect(verify).toBeDisabled();
  await code.fill(mailed === '000000' ? '111111' : '000000');
  await verify.click();
  await expect(page.getByRole('alert')).toHaveText('Código incorrecto o caducado. Solicita uno nuevo.');
  await code.fill(mailed);
  await verify.click();

  const text = page.getByRole('textbox', { name: 'Cuéntanos qué pasó' });
  const send = page.getByRole('button', { name: 'Enviar mensaje a administración' });
  await text.fill('No puedo entrar.');
  await backend.fault({ target: 'functions/accountHelp', status: 'UNAVAILABLE', after: true });
  await send.click();
  await expect(page.getByRole('alert')).toHaveText('No se pudo completar. Inténtalo nuevamente.');
  await send.click();
  await expect(text).toHaveValue('');
  await expect(page.getByText('No puedo entrar.')).toBeVisible();
  expect(await backend.documents('chatsupport/ana/messages')).toHaveLength(1);

  const answer = { text: 'Lo estamos revisando.', sender: 'sue', createdAt: { $time: 1000 } };
  await backend.put('chatsupport/ana/messages/answer', answer);
  await page.clock.fastForward(15_000);
  await expect(page.getByText('Lo estamos revisando.')).toBeVisible();

  for (const { id } of await backend.documents('serverHelpSessions')) await backend.remove(`serverHelpSessions/${id}`);
  await page.clock.fastForward(15_000);
  await expect(page.getByRole('alert')).toHaveText('La sesión de soporte caducó. Verifica tu correo de nuevo.');
  await expect(page.getByRole('textbox', { name: 'Correo de tu cuenta' })).toHaveValue('ana@example.com');
});
