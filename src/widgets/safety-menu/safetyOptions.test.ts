import '@/testing/localBackend';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Wording } from '@/i18n/uiText';
import { openAddress } from '@/platform/links/openAddress';
import { NO_LISTS } from '@/services/safety/safetyState';
import { safetyPreferences, startSafetyPreferences } from '@/services/safety/safetyStore';
import type { SafetySubject } from '@/services/safety/safetyTarget';
import { showAlert } from '@/shell/dialogs/showAlert';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { eventually } from '../../../backend/testing/eventually';
import { openReport } from './openReport';
import { reportAndSpare } from './reportAndSpare';
import { showSafetyFailure } from './safetyAlerts';
import { safetyOptions } from './safetyOptions';

vi.mock('@/shell/dialogs/showAlert', () => ({ showAlert: vi.fn() }));
vi.mock('@/platform/links/openAddress', () => ({ openAddress: vi.fn(async () => {}) }));
vi.mock('@/platform/device/keyValueStore', () => ({ readKey: async () => null, writeKey: async () => {} }));
vi.mock('./openReport', () => ({ openReport: vi.fn() }));

const STATE = { uid: 'me', ready: true, ...NO_LISTS, blockedUsers: ['bo'] };
const POST = { kind: 'post', id: 'p1' } as const;
const OUTSIDE = { kind: 'youtube', id: 'youtube:abcdefghi-1' } as const;

beforeEach(() => {
  vi.clearAllMocks();
  backend.project.calls.clear();
});

function titlesFor(subject: SafetySubject) {
  return safetyOptions(subject, STATE).flatMap(({ title, onPress }) => (onPress ? [title] : []));
}

function press(subject: SafetySubject, title: Wording): void {
  safetyOptions(subject, safetyPreferences.get())
    .find((option) => option.title === title)
    ?.onPress?.();
}

test.each<[SafetySubject, string[]]>([
  [{ target: POST, ownerId: 'ana' }, ['Reportar', 'Bloquear usuario']],
  [{ target: POST, ownerId: 'bo' }, ['Reportar', 'Desbloquear usuario']],
  [{ target: POST, ownerId: 'me' }, ['Reportar']],
  [{ target: POST }, ['Reportar']],
  [
    { target: OUTSIDE, ownerId: 'ana' },
    ['Reportar contenido en Korvex', 'No mostrar este video', 'Abrir en YouTube para denunciar'],
  ],
  [
    { target: OUTSIDE, channelId: 'UC1' },
    [
      'Reportar contenido en Korvex',
      'No mostrar este video',
      'No recomendar este canal',
      'Abrir en YouTube para denunciar',
    ],
  ],
])('%j offers %j', (subject, titles) => expect(titlesFor(subject)).toEqual(titles));

test('without an account everything but the way to YouTube asks to sign in', () => {
  for (const title of titlesFor({ target: OUTSIDE, channelId: 'UC1' })) {
    press({ target: OUTSIDE, channelId: 'UC1' }, title);
  }
  press({ target: POST, ownerId: 'ana' }, 'Bloquear usuario');
  expect(vi.mocked(showAlert).mock.calls).toEqual(
    Array.from({ length: 4 }, () => ['Inicia sesión', 'Inicia sesión para continuar.']),
  );
  expect(openReport).not.toHaveBeenCalled();
  expect(openAddress).toHaveBeenCalledExactlyOnceWith('https://www.youtube.com/watch?v=abcdefghi-1');

  press({ target: { kind: 'youtube', id: 'youtube:short' } }, 'Abrir en YouTube para denunciar');
  expect(openAddress).toHaveBeenCalledTimes(1);
});

test('a failed block is told and taken back', async () => {
  startSafetyPreferences();
  await enter('me');
  await eventually(() => expect(safetyPreferences.get()).toMatchObject({ uid: 'me', ready: true }));
  backend.project.faults.order('functions/safetyAction', { status: 'UNAVAILABLE' });
  press({ target: POST, ownerId: 'ana' }, 'Bloquear usuario');
  expect(safetyPreferences.get().blockedUsers).toEqual([]);

  const [, , buttons] = vi.mocked(showAlert).mock.lastCall ?? [];
  buttons?.find(({ style }) => style === 'destructive')?.onPress?.();
  expect(safetyPreferences.get().blockedUsers).toEqual(['ana']);
  await eventually(() =>
    expect(showAlert).toHaveBeenLastCalledWith('No se pudo completar', 'Comprueba tu conexión e inténtalo de nuevo.'),
  );
  expect(safetyPreferences.get().blockedUsers).toEqual([]);
});

test.each([
  ['unavailable', ['No se pudo completar', 'Comprueba tu conexión e inténtalo de nuevo.']],
  ['permission-denied', ['No se pudo completar']],
  ['functions/permission-denied', ['No se pudo completar']],
])('a failure with the code "%s" reads %j', (code, texts) => {
  showSafetyFailure(Object.assign(new Error(), { code }));
  expect(showAlert).toHaveBeenLastCalledWith(...texts);
});

test('a report comes first, then the block that was ticked', async () => {
  put({ 'posts/p1': { userId: 'ana' } });
  await enter('me');
  const subject = { target: POST, ownerId: 'ana' };
  await reportAndSpare(subject, 'Spam', true);
  expect(backend.project.calls.named('safetyAction').map(({ data }) => data)).toEqual([
    { action: 'report', ...POST, reason: 'spam', description: '' },
    { action: 'block', uid: 'ana', blocked: true, reason: 'Spam' },
  ]);
  expect(stored('reports/posts_p1_me')).toMatchObject({ reportedUserId: 'ana', reason: 'spam' });
});
