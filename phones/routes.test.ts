import { beforeAll, describe, expect, jest, test } from '@jest/globals';
import { fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Alert, Platform } from 'react-native';
import { visitsByVisitor } from '../e2e/support/routes.ts';
import { takeFaults } from './faults.ts';
import { become, currentPath, leave, open, pressBack, startApp } from './phone.ts';

beforeAll(startApp);

describe.each(visitsByVisitor())('%s', (visitor, visits) => {
  beforeAll(() => become(visitor));

  test.each(visits)('opens $href', async ({ href, landsOn }) => {
    await open(href, landsOn);
    const path = currentPath();
    await leave();
    expect({ path, faults: takeFaults() }).toEqual({ path: landsOn, faults: [] });
  });
});

describe('going back', () => {
  beforeAll(() => become('demo'));

  test('never leads to the pages of the former session', async () => {
    await open('/menu');
    await become('demo');
    expect({ path: currentPath(), canGoBack: router.canGoBack() }).toEqual({ path: '/', canGoBack: false });
  });

  if (Platform.OS === 'android') {
    test('by the button leaves the page on top, and then the video beneath it', async () => {
      await open('/video/lluvia-en-la-ventana');
      await open('/menu/about');
      await pressBack();
      expect(currentPath()).toBe('/video/lluvia-en-la-ventana');
      await pressBack();
      expect({ path: currentPath(), faults: takeFaults() }).toEqual({ path: '/', faults: [] });
    });

    test('by the button asks before the edits of a post are lost', async () => {
      const alert = jest.spyOn(Alert, 'alert');
      await open('/manage-post/pregunta-de-guitarra');
      await fireEvent.changeText(screen.getByLabelText('¿Qué quieres compartir?'), 'Otra pregunta');
      await pressBack();
      expect(currentPath()).toBe('/manage-post/pregunta-de-guitarra');
      expect(alert.mock.lastCall?.[0]).toBe('Descartar cambios');
    });
  }
});
