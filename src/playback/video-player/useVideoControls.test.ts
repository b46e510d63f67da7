// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isScreenReaderOn } from '@/platform/device/screenReader';
import { renderHook } from '@/testing/renderHook';
import { useVideoControls } from './useVideoControls';

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  isScreenReaderOn.set(false);
});

test("a playing video's buttons go after three seconds, but never while a screen reader is on", () => {
  const controls = renderHook(useVideoControls, true, 'a');
  const shownAfter = (milliseconds: number) => {
    act(() => void vi.advanceTimersByTime(milliseconds));
    return controls.current.showControls;
  };
  expect([shownAfter(2900), shownAfter(200)]).toEqual([true, false]);
  act(() => isScreenReaderOn.set(true));
  expect([shownAfter(0), shownAfter(60_000)]).toEqual([true, true]);
  act(() => isScreenReaderOn.set(false));
  expect([shownAfter(2900), shownAfter(200)]).toEqual([true, false]);
});
