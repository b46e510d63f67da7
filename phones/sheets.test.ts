import 'expo-router/testing-library';
import { afterEach, beforeAll, expect, jest, test } from '@jest/globals';
import { cleanup, render, screen, waitFor } from '@testing-library/react-native';
import { type Context, createElement, type ReactNode, useEffect } from 'react';
import { AccessibilityInfo, Platform, Text } from 'react-native';
import * as animations from 'react-native-reanimated';
import { BeneathSheets } from '@/shell/sheets/BeneathSheets';
import { Sheet } from '@/shell/sheets/Sheet';
import { SheetHost } from '@/shell/sheets/SheetHost';
import { type SheetState, useSheet } from '@/shell/sheets/useSheet';
import { useSheetScroll } from '@/shell/sheets/useSheetScroll';
import { ThemeProvider } from '@/shell/theme/ThemeProvider';
import { PATIENCE_MS } from '../backend/testing/patience.ts';
import { takeFaults } from './faults.ts';

const sheets: Record<string, SheetState> = {};
const mounted = jest.fn();

beforeAll(() => {
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
});

afterEach(async () => {
  await cleanup();
  expect(takeFaults()).toEqual([]);
});

function Content({ name }: { name: string }) {
  useEffect(() => void mounted(name), [name]);
  return createElement(Text, null, name);
}

function NamedSheet({ name }: { name: string }) {
  const sheet = useSheet();
  sheets[name] = sheet;
  return createElement(Sheet, { sheet, label: name } as never, createElement(Content, { name }));
}

const inTheme = (...children: ReactNode[]) => createElement(ThemeProvider, null as never, ...children);

async function openPage(): Promise<void> {
  const page = ['lower', 'upper'].map((name) => createElement(NamedSheet, { key: name, name }));
  const pages = createElement(BeneathSheets, null as never, ...page, createElement(Text, null, 'page'));
  await render(inTheme(pages, createElement(SheetHost)));
}

test('a screen reader reaches the topmost sheet only, and Android says that it has opened', async () => {
  const spoken = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const expectReachable = (text: string) =>
    waitFor(() => {
      const names = ['page', 'lower', 'upper'];
      expect(names.filter((name) => screen.queryByText(name, { includeHiddenElements: false }))).toEqual([text]);
    });
  await openPage();
  await expectReachable('page');
  sheets.lower?.present();
  await expectReachable('lower');
  sheets.upper?.present();
  await expectReachable('upper');
  const names = spoken.mock.calls.map(([text]) => text);
  expect(names).toEqual(Platform.OS === 'android' ? ['lower', 'upper'] : []);
  sheets.upper?.close();
  await expectReachable('lower');
  sheets.lower?.close();
  await expectReachable('page');
});

test('a sheet that does not begin to open is mounted anew, and can be closed', async () => {
  await openPage();
  mounted.mockClear();
  sheets.lower?.present();
  await waitFor(() => expect(mounted).toHaveBeenCalledTimes(2), { timeout: PATIENCE_MS });
  const isGone = new Promise((resolve) => sheets.lower?.close(() => resolve(screen.queryByText('lower') === null)));
  expect(await isGone).toBe(true);
});

let report: (y: number) => void;

function List() {
  const { handleOnScroll } = useSheetScroll(null as never, animations.useSharedValue(0));
  const context = {} as never;
  report = (y) => handleOnScroll?.({ contentOffset: { x: 0, y } } as never, context);
  return null;
}

test('a list that a half-open sheet holds in place is scrolled back once for each report', async () => {
  // An iPhone reports it before the call returns, and meanwhile something else may have moved the list.
  const scrollTo = jest.spyOn(animations, 'scrollTo').mockImplementation((_list, _x, y) => report(y + 1));
  const [opened, locked, idle] = [{ value: 1 }, { value: 0 }, { value: 0 }];
  const sheet = { animatedSheetState: opened, animatedScrollableStatus: locked, animatedHandleGestureState: idle };
  const { BottomSheetInternalContext } = jest.requireActual<{ BottomSheetInternalContext: Context<object> }>(
    '@gorhom/bottom-sheet/src/contexts',
  );
  await render(createElement(BottomSheetInternalContext, { value: sheet }, createElement(List)));
  report(40);
  report(50);
  expect(scrollTo).toHaveBeenCalledTimes(2);
});
