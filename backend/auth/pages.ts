/*
 * Builds the pages for passwords, the Google account choice and local mail as plain values: a
 * title, a body and sometimes a script. Nothing here keeps state or sees a request, so callers
 * pass in what a page shows, such as the complaint about an earlier attempt. The forms name no
 * action and therefore post back to the address that served them, where the caller has to answer
 * the POST.
 */
import { type Html, html } from '../pages/html.ts';
import type { Page } from '../pages/page.ts';
import type { GoogleAccount } from './google.ts';
import type { Mail } from './outbox.ts';

export function notice(title: string, text: string, next?: { label: string; href: string }): Page {
  return {
    title,
    body: html`<h1>${title}</h1>
<p>${text}</p>
${next ? html`<a class="primary" href="${next.href}">${next.label}</a>` : ''}`,
  };
}

/**
 * The minimum of 6 repeats SHORTEST in passwords.ts, once in the input and once in the rule text,
 * so change all of them together. The browser's check is a convenience; hashPassword checks the
 * length again. The hidden username tells password managers which account the new password belongs
 * to.
 */
export function passwordForm(email: string, complaint?: string): Page {
  return {
    title: 'Crea una contraseña nueva',
    body: html`<h1>Crea una contraseña nueva</h1>
<p class="muted">Para la cuenta ${email}</p>
<form method="post">
<input name="username" autocomplete="username" value="${email}" hidden>
<label>Contraseña nueva
<input type="password" name="password" autocomplete="new-password" minlength="6" required autofocus aria-describedby="rule">
</label>
${complaintOr(complaint, 'Usa al menos 6 caracteres.')}
<button class="primary">Guardar contraseña</button>
</form>`,
    // The second half of a double press would send the form again, with a code that the first has used up.
    script: `
document.querySelector('form').onsubmit = () => {
  document.querySelector('button').disabled = true;
};
`,
  };
}

/**
 * Both ways of choosing post the same two fields, email and name, so one handler can serve the
 * ready-made accounts and the typed one. A complaint also opens the details element, because its
 * message would otherwise stay hidden inside the closed form.
 */
export function googleChooser(accounts: readonly GoogleAccount[], complaint?: string): Page {
  return {
    title: 'Elige una cuenta de Google',
    body: html`<h1>Elige una cuenta</h1>
<p class="muted">Cuentas de Google de prueba. Solo existen en este equipo y no piden contraseña.</p>
${accounts.map(accountButton)}
<details ${complaint ? html`open` : ''}>
<summary>Usar otra cuenta</summary>
<form method="post">
<label>Correo electrónico
<input type="email" name="email" autocomplete="off" required aria-describedby="rule">
</label>
<label>Nombre
<input name="name" autocomplete="off" maxlength="50" required>
</label>
${complaintOr(complaint, 'Cualquier correo sirve.')}
<button class="primary">Continuar</button>
</form>
</details>`,
  };
}

function accountButton({ name, email }: GoogleAccount): Html {
  return html`<form method="post">
<input type="hidden" name="email" value="${email}">
<input type="hidden" name="name" value="${name}">
<button class="account"><i aria-hidden="true">${name.slice(0, 1)}</i><span>${name}<small>${email}</small></span></button>
</form>`;
}

/** Hands the token to the window that opened the chooser, provided it still shows the app. */
export function googleChosen(idToken: string, appOrigin: string): Page {
  // Token and origin travel in data attributes, which keeps the script the same text for every
  // sign-in. Without an opener nothing is sent and the visible text tells the person what to do.
  return {
    title: 'Cuenta elegida',
    body: html`<h1>Vuelve a Korvex</h1>
<p data-token="${idToken}" data-app="${appOrigin}">Si esta ventana no se cierra sola, ciérrala y pulsa otra vez el botón de Google.</p>`,
    script: `
const { token, app } = document.querySelector('[data-token]').dataset;
if (window.opener) {
  window.opener.postMessage({ type: 'google-id-token', idToken: token }, app);
  // The app closes this window: the message of a closed one would have no sender.
  setTimeout(() => window.close(), 3000);
}
`,
  };
}

/** Newest first. The page follows the outbox without losing its place. */
export function mailbox(mails: readonly Mail[]): Page {
  // The script compares the main elements and swaps them only when they differ; a failed or
  // refused fetch just skips that round. Reversing happens on the new array that map returns, so
  // the caller's list keeps its order, which has to be oldest first.
  return {
    title: 'Correo local',
    body: html`<h1>Correo local</h1>
<p class="muted">Lo que Korvex envía en este equipo aparece aquí y no sale a internet.</p>
${mails.length === 0 ? html`<article><p>Todavía no hay mensajes.</p></article>` : mails.map(mailArticle).reverse()}`,
    script: `
setInterval(async () => {
  const answer = await fetch(location.href).catch(() => undefined);
  if (!answer?.ok) return;
  const fresh = new DOMParser().parseFromString(await answer.text(), 'text/html').querySelector('main');
  const shown = document.querySelector('main');
  if (fresh.innerHTML !== shown.innerHTML) shown.replaceWith(fresh);
}, 2000);
`,
  };
}

/**
 * Links that occur in the text become buttons in place through withButtons; the filter below adds
 * the remaining ones at the end, so none appears twice.
 */
function mailArticle({ to, subject, text, links, code }: Mail): Html {
  return html`<article>
<h2>${subject}</h2>
<div class="muted">Para ${to}</div>
<div class="mail">${withButtons(text, links)}</div>
${code ? html`<p class="code">${code}</p>` : ''}
${links.filter((link) => !text.includes(link)).map(linkButton)}
</article>`;
}

/** Written out, the links of our mails are longer than the mails. */
function withButtons(text: string, [link, ...others]: readonly string[]): readonly Html[] {
  // Splits at the first link and handles each piece with the remaining links. For "Hola A y B"
  // with links A and B, the split at A leaves "Hola " and " y B"; the second piece is then split
  // at B, giving "Hola", button A, "y", button B and an empty rest.
  if (!link) return [html`${text.trim()}`];
  const [first = '', ...rest] = text.split(link);
  return [...withButtons(first, others), ...rest.flatMap((part) => [linkButton(link), ...withButtons(part, others)])];
}

function linkButton(link: string): Html {
  return html`<a class="primary" href="${link}">Abrir enlace</a>`;
}

/**
 * Both variants carry the id "rule", because the inputs refer to it with aria-describedby.
 */
function complaintOr(complaint: string | undefined, rule: string): Html {
  return complaint
    ? html`<p id="rule" class="wrong" role="alert">${complaint}</p>`
    : html`<p id="rule" class="muted">${rule}</p>`;
}
