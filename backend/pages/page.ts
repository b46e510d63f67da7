import { createHash } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import { refuseFraming } from '../http/framing.ts';
import { Html, html } from './html.ts';

export interface Page {
  readonly title: string;
  readonly body: Html;
  /** The only script that runs on the page. What it needs to know stands in data attributes. */
  readonly script?: string;
  /** Spanish, unless the page says otherwise. */
  readonly language?: string;
}

export function sendPage(
  response: ServerResponse,
  status: number,
  { title, body, script, language = 'es' }: Page,
): void {
  response.setHeader(
    'Content-Security-Policy',
    `default-src 'none'; style-src 'unsafe-inline'; connect-src 'self'; script-src ${scriptSource(script)}; base-uri 'none'; form-action 'self'`,
  );
  refuseFraming(response);
  // The addresses of these pages hold codes. With "no-referrer" their own forms would be sent without an origin.
  response.setHeader('Referrer-Policy', 'same-origin');
  const document = html`<!doctype html>
<html lang="${language}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title} · Korvex</title>
<style>${new Html(STYLE)}</style>
</head>
<body>
<header>Kor<b>vex</b></header>
<main>${body}</main>
${script ? new Html(`<script>${script}</script>`) : ''}
</body>
</html>
`;
  response.writeHead(status, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(document.markup);
}

/** The policy's source that lets this one script run. */
export function scriptSource(script: string | undefined): string {
  return script ? `'sha256-${createHash('sha256').update(script).digest('base64')}'` : "'none'";
}

const STYLE = `
:root {
  --page: #faf8fe; --surface: #fff; --field: #fcfbfe; --border: #e0d9e9;
  --text: #241a32; --muted: #6f667b; --accent: #6d28ff; --link: #6d28ff; --soft: #f5eeff; --wrong: #b3203a;
}
@media (prefers-color-scheme: dark) {
  :root {
    --page: #08080b; --surface: #141417; --field: #1d1c23; --border: #35313e;
    --text: #f7f4fa; --muted: #b3abbf; --link: #b79aff; --soft: #2b1d3b; --wrong: #ff9aa8;
  }
}
* { box-sizing: border-box; }
[hidden] { display: none; }
body {
  margin: 0; min-height: 100dvh; padding: 32px 16px; background: var(--page); color: var(--text);
  font: 16px/1.5 system-ui, sans-serif; display: flex; flex-direction: column; align-items: center; gap: 24px;
}
header { font-size: 26px; font-weight: 800; letter-spacing: -.5px; }
header b { color: var(--link); }
main {
  width: 100%; max-width: 440px; padding: 24px; background: var(--surface);
  border: 1px solid var(--border); border-radius: 24px; overflow-wrap: anywhere;
}
main:has(.document) { max-width: 760px; }
.document { padding: 0; border: 0; }
.document h1 { margin-top: 20px; }
.document h2 { margin-top: 28px; }
.document p { margin: 8px 0 0; }
h1 { margin: 0 0 8px; font-size: 24px; line-height: 1.25; }
h2 { margin: 0; font-size: 17px; line-height: 1.35; }
p { margin: 0 0 16px; }
.muted { color: var(--muted); font-size: 14px; }
.wrong { color: var(--wrong); }
a { color: var(--link); }
label { display: block; margin: 0 0 16px; font-size: 14px; font-weight: 600; }
input {
  display: block; width: 100%; height: 52px; margin-top: 8px; padding: 0 14px; font: inherit; font-weight: 400;
  color: inherit; background: var(--field); border: 1px solid var(--border); border-radius: 14px;
}
.primary {
  display: flex; align-items: center; justify-content: center; width: 100%; min-height: 52px; padding: 8px 16px;
  font: inherit; font-weight: 700; color: #fff; background: var(--accent); text-decoration: none;
  border: 0; border-radius: 14px; cursor: pointer;
}
.primary:active, .account:active { opacity: .8; }
:focus-visible { outline: 3px solid var(--link); outline-offset: 2px; }
.account {
  display: flex; align-items: center; gap: 14px; width: 100%; min-height: 64px; margin-bottom: 8px; padding: 8px 12px;
  font: inherit; line-height: 1.3; text-align: left; color: inherit; background: none;
  border: 1px solid var(--border); border-radius: 14px; cursor: pointer;
}
.account:hover { background: var(--soft); }
.account i {
  flex: none; display: grid; place-items: center; width: 40px; height: 40px;
  font-style: normal; font-weight: 700; color: var(--link); background: var(--soft); border-radius: 50%;
}
.account span { min-width: 0; }
.account small { display: block; color: var(--muted); font-size: 14px; }
summary { min-height: 44px; display: flex; align-items: center; font-weight: 600; color: var(--link); cursor: pointer; }
details[open] summary { margin-bottom: 8px; }
article { padding: 20px 0; border-top: 1px solid var(--border); }
article p { margin: 12px 0 0; }
article .primary { margin: 12px 0; }
.mail { margin-top: 12px; white-space: pre-line; }
.code { font: 700 28px/1.2 ui-monospace, monospace; letter-spacing: 4px; user-select: all; }
`;
