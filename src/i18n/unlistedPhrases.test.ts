import { globSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { parseAst } from 'vitest/node';
import { isPhrase } from './texts';

/** Their text arguments are translated. */
const CALLS = new Set(['uiText', 'showAlert', 'showToast', 'failureText', 'onStep']);
/** Theirs are not: the default of a keyed text, a shared message, a log line. */
const AS_THEY_STAND = new Set(['asWritten', 't', 'share', 'console']);
/** Names that read the same in every language. */
const NAMES = new Set(
  (
    'Korvex,YouTube,Dailymotion,Twitch,PeerTube,Apple Music,Reggaeton,Bachata,Trap,Salsa,Pop,Rap,Corridos,' +
    'Free Fire,Fortnite,GTA V,Minecraft,Roblox,Warzone,Clash Royale'
  ).split(','),
);
/** Props and table fields that the kit translates. */
const FIELDS = new Set(
  'phrase title subtitle label hint placeholder text message empty end error busyTitle'.split(' '),
);
/** Tells a text from a code, a key or a colour in those places. */
const WORDS = /^\p{Lu}\p{Ll}|\p{L}{2} \p{L}/u;
/** A table that holds nothing but these, whatever its keys are, is one of texts. */
const LABEL = /^\p{Lu}\p{Ll}/u;
/** Anywhere else, a text counts when it reads like a Spanish sentence or label. */
const SPANISH = /^[¿¡]|^\p{Lu}.*(?:[áéíóúñ]|\s(?:de|del|el|la|los|las|tu|tus|un|una|se|en|no|para|que|y)\s)/u;
/** These hold texts that are stored or shown as they stand. */
const UNTRANSLATED = [
  'src/{i18n,platform}/**',
  'src/records/{legalDocuments,promotions}.ts',
  'src/testing/**',
  '**/*.test.*',
];

// biome-ignore lint/suspicious/noExplicitAny: a syntax tree is walked without knowing its node types.
type Node = Record<string, any>;

/** The literals below a node that people will read. `isShown`: the node stands where a text is expected. */
function textsIn(node: Node | null, isShown: boolean): string[] {
  if (typeof node !== 'object' || node === null) return [];
  const all = (nodes: Node[], shown: boolean) => nodes.flatMap((child) => textsIn(child, shown));
  switch (node.type) {
    case 'Literal':
      return typeof node.value === 'string' && (isShown ? WORDS : SPANISH).test(node.value) ? [node.value] : [];
    case 'CallExpression':
      if (AS_THEY_STAND.has(node.callee.name ?? node.callee.object?.name)) return [];
      return [...textsIn(node.callee, false), ...all(node.arguments, CALLS.has(node.callee.name))];
    case 'JSXAttribute':
      return textsIn(node.value, FIELDS.has(node.name.name));
    case 'ObjectExpression':
      return all(node.properties, isTextTable(node));
    case 'Property':
      // English that stands beside its Spanish.
      if (node.key.name === 'en') return [];
      return textsIn(node.value, isShown || FIELDS.has(node.key.name));
    case 'ConditionalExpression':
      return [...textsIn(node.test, false), ...all([node.consequent, node.alternate], isShown)];
    case 'LogicalExpression':
    case 'JSXExpressionContainer':
      return all(Object.values(node), isShown);
    default:
      return all(Object.values(node), false);
  }
}

function isTextTable({ properties }: Node): boolean {
  return properties.length > 1 && properties.every(({ value }: Node) => LABEL.test(value?.value));
}

const shownTexts = (source: string, lang: 'ts' | 'tsx') => textsIn(parseAst(source, { lang }), false);

test('texts are found in calls, props, tables and constants', () => {
  const source = `
    const NOTE = 'Nada por aquí';
    const audiences = { all: 'Todos', some: 'Solo amigos' };
    const codes = { icon: 'Flag', type: 'flag' };
    const rows = [{ icon: 'flag-outline', title: 'Uno' }, { title: asWritten('Ana María') }];
    showToast(ok ? 'Dos' : other || 'Tres', 'error');
    const view = <Row label="Cuatro" testID="Row" />;`;
  expect(shownTexts(source, 'tsx')).toEqual(['Nada por aquí', 'Todos', 'Solo amigos', 'Uno', 'Dos', 'Tres', 'Cuatro']);
});

// A busy machine takes a while to read the whole app.
test('every text that the code shows is a phrase (if not, add it to phrases/more.en.json or mark it `asWritten`)', () => {
  const unlisted = globSync('src/**/*.{ts,tsx}', { exclude: UNTRANSLATED }).flatMap((file) =>
    shownTexts(readFileSync(file, 'utf8'), file.endsWith('x') ? 'tsx' : 'ts')
      .filter((text) => !isPhrase(text) && !NAMES.has(text))
      .map((text) => `${file}: ${text}`),
  );
  expect(unlisted).toEqual([]);
});
