import { setTimeout as sleep } from 'node:timers/promises';
import { afterEach, expect, jest, test } from '@jest/globals';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { VideoPlayer } from 'expo-video';
import { createElement, createRef } from 'react';
import { Platform } from 'react-native';
import { PreviewWindow } from '@/creation/publish/PreviewWindow';
import { type ClipHandle, ClipView } from '@/shell/media/ClipView';
import { ThemeProvider } from '@/shell/theme/ThemeProvider';
import { Pager } from '@/shorts-stories/shorts/feed/Pager';
import { storyOf } from '@/shorts-stories/stories/story';
import { StoryMedia } from '@/shorts-stories/stories/viewer/StoryMedia';
import { TimeSlider } from '@/widgets/TimeSlider';
import { takeFaults } from './faults.ts';

const CLIP = 'https://korvex.example/clip.mp4';

afterEach(() => expect(takeFaults()).toEqual([]));

/** A view that the phone itself draws. */
function native(name: string) {
  const [view] = screen.container.queryAll(({ type }) => type === name);
  if (!view) throw new Error(`No ${name} is drawn.`);
  return view;
}

test.each([
  ['a call has stopped says so, and plays on at the first tap', 'readyToPlay', 'Reproducir'],
  ['waits for data is not taken for a stopped one', 'loading', 'Pausar'],
])('a story that %s', async (_name, status, button) => {
  const story = storyOf({ id: 'a', mediaUrl: CLIP, mediaType: 'video' });
  await render(createElement(StoryMedia, { story, isShown: true, mayPlay: true }));
  const player = await waitFor((): VideoPlayer => {
    const { player: shown } = native('VideoView').props;
    expect(shown.playing).toBe(true);
    return shown;
  });
  await act(async () => {
    player.pause();
    Object.assign(player, { status });
    await sleep(1200);
  });
  await fireEvent.press(screen.getByRole('button', { name: button }));
  await waitFor(() => expect(player.playing).toBe(status === 'readyToPlay'));
});

test('a clip that starts over plays on, also when its player has not yet told that it stopped at the end', async () => {
  const clip = createRef<ClipHandle>();
  await render(createElement(ClipView, { ref: clip, uri: CLIP, playing: true }));
  const { player } = await waitFor(() => native('VideoView').props);
  await waitFor(() => expect(player.playing).toBe(true));
  const play = jest.spyOn(player, 'play');
  clip.current?.seekTo(0);
  expect(play).toHaveBeenCalled();
});

test("a clip that has failed isn't taken for a loaded one, though an iPhone says so", async () => {
  const [onLoad, onError] = [jest.fn(), jest.fn()];
  await render(createElement(ClipView, { uri: CLIP, playing: false, onLoad, onError }));
  await waitFor(() => expect(onLoad).toHaveBeenCalledTimes(1));
  const { player } = native('VideoView').props;
  player.status = 'error';
  player.tell('statusChange', { status: 'error' });
  player.tell('sourceLoad', { duration: 0 });
  expect([onLoad.mock.calls.length, onError.mock.calls.length]).toEqual([1, 1]);
});

test('one touch closes a preview, also when the system still waits for the end of the one before', async () => {
  const onClose = jest.fn();
  const video = { address: CLIP, start: 0, end: 0, length: 30_000 };
  await render(createElement(PreviewWindow, { video, onClose }), { wrapper: ThemeProvider });
  const cross = await screen.findByRole('button', { name: 'Cerrar vista previa' });
  await fireEvent(cross, 'touchEnd');
  expect(onClose).toHaveBeenCalledTimes(1);

  await fireEvent(cross, 'startShouldSetResponderCapture');
  await fireEvent.press(cross);
  await fireEvent(cross, 'touchEnd');
  expect(onClose).toHaveBeenCalledTimes(2);
});

test("a slider follows a screen reader's gestures", async () => {
  const onRelease = jest.fn();
  await render(createElement(TimeSlider, { label: 'Inicio', value: 5000, max: 5500, onRelease }));
  const slider = screen.getByRole('adjustable', { name: 'Inicio' });
  for (const actionName of ['increment', 'decrement']) {
    slider.props.onAccessibilityAction({ nativeEvent: { actionName } });
  }
  expect(onRelease.mock.calls).toEqual([[5500], [4000]]);
  // Android takes only the gestures that are named. An iPhone would offer the names as further actions.
  const named = slider.props.accessibilityActions.map(({ name }: { name: string }) => name);
  expect(named).toEqual(Platform.OS === 'android' ? ['increment', 'decrement'] : []);
});

test('the short that plays stays in view when the phone is turned', async () => {
  const onIndex = jest.fn();
  const items = ['a', 'b', 'c', 'd'].map((id) => ({ id }));
  const pager = (height: number) =>
    createElement(Pager, { items, index: 2, onIndex, height, listens: false, renderPage: () => null, footer: null });
  const scrollTo = (y: number, height: number) => {
    const nativeEvent = { contentOffset: { x: 0, y }, layoutMeasurement: { width: 400, height } };
    return fireEvent(native('RCTScrollView'), 'scroll', { nativeEvent });
  };
  const { rerender } = await render(pager(800));
  await scrollTo(1600, 800);
  await rerender(pager(400));
  await fireEvent(native('RCTScrollView'), 'contentSizeChange', 400, 1600);
  // The content has become shorter than the old offset, so the phone goes to its end first.
  await scrollTo(1200, 400);
  await scrollTo(800, 400);
  expect(onIndex).not.toHaveBeenCalled();
  await scrollTo(1200, 400);
  expect(onIndex.mock.calls).toEqual([[3]]);
});
