import { LEGAL_VERSION } from '../../src/records/legal.ts';
import { type LegalLanguage, legalPolicy } from '../../src/records/legalDocuments.ts';
import type { Exchange, Route } from '../http/exchange.ts';
import { html } from './html.ts';
import { sendPage } from './page.ts';

/** The documents that the app shows, for people who read them outside it. */
export function legalPages(): Route[] {
  return (['terms', 'privacy'] as const).map((kind) => ({
    method: 'GET',
    path: new RegExp(`^/${kind}\\.html$`),
    handle(exchange) {
      const language = languageOf(exchange);
      const { title, intro, sections } = legalPolicy[language][kind];
      const body = html`<article class="document">
<nav><a href="?lang=es" lang="es">Español</a> · <a href="?lang=en" lang="en">English</a></nav>
<h1>${title}</h1>
<p class="muted">${language === 'es' ? 'Actualización' : 'Updated'} · ${LEGAL_VERSION}</p>
<p>${intro}</p>
${sections.map(
  ([heading, text]) => html`<h2>${heading}</h2>
<p>${text}</p>`,
)}
</article>`;
      sendPage(exchange.response, 200, { title, body, language });
    },
  }));
}

function languageOf({ url, request }: Exchange): LegalLanguage {
  const wanted = url.searchParams.get('lang') ?? request.headers['accept-language'] ?? 'es';
  return wanted.toLowerCase().startsWith('es') ? 'es' : 'en';
}
