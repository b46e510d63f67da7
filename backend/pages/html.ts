/** Markup that is safe to send: every text filled into it was escaped. */
export class Html {
  readonly markup: string;

  constructor(markup: string) {
    this.markup = markup;
  }
}

type Filling = string | Html | readonly Html[];

export function html(parts: TemplateStringsArray, ...fillings: readonly Filling[]): Html {
  return new Html(String.raw({ raw: parts }, ...fillings.map(markupOf)));
}

function markupOf(filling: Filling): string {
  if (typeof filling === 'string') return escapeHtml(filling);
  return filling instanceof Html ? filling.markup : filling.map(markupOf).join('');
}

export function escapeHtml(text: string): string {
  return text.replace(
    /[&<>"']/g,
    (sign) => ({ '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' })[sign] ?? '&#39;',
  );
}
