import type { ServerResponse } from 'node:http';
import { Html, html } from './html.ts';
import { type Page, scriptSource } from './page.ts';

/** The app as this backend serves it, and on the development server's port. */
const FRAMED_BY = "'self' http://localhost:* http://127.0.0.1:*";

const STYLE = `
html, body { margin: 0; height: 100%; overflow: hidden; background: #000; color: #fff; font-family: system-ui, sans-serif; }
video { display: block; width: 100%; height: 100%; }
[hidden] { display: none !important; }
`;

/** Sends a page that plays a clip inside the app's web view. No other page may be framed, or load clips. */
export function sendFramedPage(response: ServerResponse, { title, body, script, language = 'es' }: Page): void {
  const policy = [
    "default-src 'none'",
    "style-src 'unsafe-inline'",
    "img-src 'self' data:",
    "media-src 'self'",
    `script-src ${scriptSource(script)}`,
    "base-uri 'none'",
    "form-action 'none'",
    `frame-ancestors ${FRAMED_BY}`,
  ];
  const document = html`<!doctype html>
<html lang="${language}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${new Html(STYLE)}</style>
<body>${body}${script ? new Html(`<script>${script}</script>`) : ''}</body>
</html>
`;
  response.writeHead(200, {
    'Content-Type': 'text/html; charset=utf-8',
    'Cache-Control': 'no-store',
    'Content-Security-Policy': policy.join('; '),
  });
  response.end(document.markup);
}
