import { EventEmitter } from 'node:events';
import { createElement, type Ref, useEffect, useImperativeHandle, useState } from 'react';

const GRANTED = { granted: true, status: 'granted', canAskAgain: true, expires: 'never' };
const grant = async () => GRANTED;
const usePermission = () => [GRANTED, grant, grant];
const nothing = () => undefined;
const done = async () => undefined;
const listen = () => ({ remove: nothing });

/** A native view whose ref has these methods. */
function nativeView(name: string, methods: object = {}) {
  // biome-ignore lint/correctness/noComponentHookFactories: each is made once, when this module loads.
  return function NativeView({ ref, ...props }: { ref?: Ref<object> }) {
    useImperativeHandle(ref, () => methods);
    return createElement(name, props);
  };
}

/** Loads every source at once, as a clip of 30 seconds whose time stands still. */
class Player {
  status = 'idle';
  playing = false;
  duration = 0;
  currentTime = 0;
  bufferedPosition = 0;
  playbackRate = 1;
  readonly #events = new EventEmitter().setMaxListeners(0);

  addListener(name: string, listener: (event: object) => void) {
    this.#events.on(name, listener);
    return { remove: () => this.#events.off(name, listener) };
  }

  async replaceAsync(videoSource: unknown) {
    await Promise.resolve();
    this.duration = videoSource ? 30 : 0;
    this.status = videoSource ? 'readyToPlay' : 'idle';
    if (videoSource) this.#events.emit('sourceLoad', { videoSource, duration: 30, availableVideoTracks: [] });
    this.#events.emit('statusChange', { status: this.status });
  }

  play = () => this.#setPlaying(true);
  pause = () => this.#setPlaying(false);
  replace = nothing;
  seekTo = done;
  remove = nothing;
  release = nothing;

  #setPlaying(isPlaying: boolean) {
    if (this.playing === isPlaying) return;
    this.playing = isPlaying;
    queueMicrotask(() => this.#events.emit('playingChange', { isPlaying }));
  }
}

const createPlayer = () => new Player();

export const video = { createVideoPlayer: createPlayer, VideoView: nativeView('VideoView') };

export const audio = {
  createAudioPlayer: createPlayer,
  useAudioPlayer: () => useState(createPlayer)[0],
  setAudioModeAsync: done,
  setIsAudioActiveAsync: done,
};

const CameraSurface = nativeView('CameraView', {
  takePictureAsync: async () => ({ uri: 'file:///photo.jpg', width: 720, height: 1280 }),
  recordAsync: async () => ({ uri: 'file:///clip.mp4' }),
  stopRecording: nothing,
});

const cameraPermissions = {
  getCameraPermissionsAsync: grant,
  requestCameraPermissionsAsync: grant,
  getMicrophonePermissionsAsync: grant,
  requestMicrophonePermissionsAsync: grant,
};

export const camera = {
  Camera: cameraPermissions,
  useCameraPermissions: usePermission,
  useMicrophonePermissions: usePermission,
  CameraView({ onCameraReady, ...props }: { onCameraReady?: () => void }) {
    useEffect(() => void onCameraReady?.(), [onCameraReady]);
    return createElement(CameraSurface, props);
  },
};

/** Finds one photo and one video, whatever is asked. */
class Query {
  eq = () => this;
  within = () => this;
  album = () => this;
  orderBy = () => this;
  offset = () => this;
  limit = () => this;
  exeForMetadata = async () => [
    { id: 'ph://photo', filename: 'photo.jpg', mediaType: 'image', duration: null, isFavorite: false },
    { id: 'ph://clip', filename: 'clip.mov', mediaType: 'video', duration: 30_000, isFavorite: true },
  ];
}

export const mediaLibrary = {
  Asset: class {},
  Album: { getAll: async () => [] },
  AssetField: {},
  MediaType: { IMAGE: 'image', VIDEO: 'video' },
  Query,
  getPermissionsAsync: grant,
  requestPermissionsAsync: grant,
};

export const notifications = {
  AndroidImportance: { HIGH: 6 },
  IosAuthorizationStatus: { AUTHORIZED: 2, PROVISIONAL: 3, EPHEMERAL: 4 },
  getPermissionsAsync: grant,
  requestPermissionsAsync: grant,
  getExpoPushTokenAsync: async () => ({ data: 'ExponentPushToken[imitated]' }),
  setNotificationChannelAsync: done,
  setBadgeCountAsync: done,
  setNotificationHandler: nothing,
  addPushTokenListener: listen,
  addNotificationResponseReceivedListener: listen,
  getLastNotificationResponse: () => null,
  clearLastNotificationResponse: nothing,
};

export const lottie = {
  __esModule: true,
  default: nativeView('LottieView', { play: nothing, pause: nothing, resume: nothing, reset: nothing }),
};

const WebView = nativeView('WebView', { injectJavaScript: nothing, postMessage: nothing, reload: nothing });
export const webView = { __esModule: true, default: WebView, WebView };

export const storeReview = { isAvailableAsync: async () => true, hasAction: async () => true, requestReview: done };
