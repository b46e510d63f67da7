import { logFailure } from '@/platform/errorCode';
import type { CameraHandle } from '@/platform/media/CameraFeed';
import { microphonePermission } from '@/platform/media/cameraAccess';
import { withDeadline } from '@/services/data/deadline';
import { Store } from '@/state/Store';
import { type CameraSettings, recordLimit, takesPictures } from './cameraSettings';

const PICTURE_QUALITY = 0.9;
/** How long the camera may take to write its file. */
const FILE_TIMEOUT_MS = 30_000;
/** How long the camera may take to come back after the question for the microphone. */
const RETURN_TIMEOUT_MS = 5000;

export interface ShutterState {
  readonly phase: 'idle' | 'counting' | 'asking' | 'recording' | 'processing';
  /** Still to wait while counting; gone by while recording. */
  readonly seconds: number;
}

interface Listeners {
  onCapture: (uri: string, settings: CameraSettings) => void;
  onFailure: (title: string, message: string) => void;
}

const IDLE: ShutterState = { phase: 'idle', seconds: 0 };

/** What a press on the shutter starts and ends: countdown, recording and picture, one at a time. */
export class Shutter {
  readonly state = new Store(IDLE);
  readonly #listeners: Listeners;
  #camera: CameraHandle | null = null;
  #clock?: ReturnType<typeof setInterval>;
  #onStop?: () => void;
  /** Ends the wait for a camera: with null when it is called off. */
  #onReturn?: (camera: CameraHandle | null) => void;

  constructor(listeners: Listeners) {
    this.#listeners = listeners;
  }

  get #phase(): ShutterState['phase'] {
    return this.state.get().phase;
  }

  /** Takes a camera that is ready, or null when there is none any more. */
  attach(camera: CameraHandle | null): void {
    if (!camera) this.stop();
    this.#camera = camera;
    if (camera) this.#onReturn?.(camera);
  }

  /** The capture keeps these settings, whatever is chosen during its countdown. */
  press(settings: CameraSettings): void {
    if (this.#phase !== 'idle') this.stop();
    else if (!this.#camera) return;
    else if (takesPictures(settings)) void this.#takePicture(this.#camera, settings);
    else if (settings.timer > 0) this.#countDown(settings);
    else void this.#record(settings);
  }

  /** Cancels a countdown or the wait for a camera, or ends a recording, which is then handed on. */
  readonly stop = (): void => {
    this.#onReturn?.(null);
    if (this.#phase === 'counting') this.#enter(IDLE);
    if (this.#phase !== 'recording') return;
    this.#enter({ phase: 'processing', seconds: 0 });
    this.#camera?.stopRecording();
    this.#onStop?.();
  };

  #countDown(settings: CameraSettings): void {
    this.#enter({ phase: 'counting', seconds: settings.timer }, (seconds) => {
      if (seconds > 1) this.state.update({ seconds: seconds - 1 });
      else void this.#record(settings);
    });
  }

  async #record(settings: CameraSettings): Promise<void> {
    this.#enter({ phase: 'asking', seconds: 0 });
    try {
      if (!(await microphonePermission.ask())) {
        return this.#listeners.onFailure('Micrófono', 'Permite el acceso al micrófono para grabar con sonido.');
      }
      const camera = this.#camera ?? (await this.#returnedCamera());
      if (!camera) return;
      this.#enter({ phase: 'recording', seconds: 0 }, (seconds) => this.state.update({ seconds: seconds + 1 }));
      const recording = camera.record(recordLimit(settings));
      const stopped = new Promise<void>((resolve) => {
        this.#onStop = resolve;
      });
      await Promise.race([recording, stopped]);
      const uri = await withDeadline(recording, FILE_TIMEOUT_MS, 'deadline-exceeded');
      if (uri) this.#listeners.onCapture(uri, settings);
    } catch (error) {
      logFailure('CAMERA RECORD', error);
      this.#listeners.onFailure('Error', 'No se pudo grabar el video.');
    } finally {
      this.#enter(IDLE);
    }
  }

  /** On phones the system's question makes the app inactive, and the camera is released until the user has answered. */
  #returnedCamera(): Promise<CameraHandle | null> {
    const returned = new Promise<CameraHandle | null>((resolve) => {
      this.#onReturn = resolve;
    });
    return withDeadline(returned, RETURN_TIMEOUT_MS, 'deadline-exceeded');
  }

  async #takePicture(camera: CameraHandle, settings: CameraSettings): Promise<void> {
    this.#enter({ phase: 'processing', seconds: 0 });
    try {
      const uri = await withDeadline(camera.takePicture(PICTURE_QUALITY), FILE_TIMEOUT_MS, 'deadline-exceeded');
      if (!uri) throw new Error('PHOTO_URI_MISSING');
      this.#listeners.onCapture(uri, settings);
    } catch (error) {
      logFailure('CAMERA PHOTO', error);
      this.#listeners.onFailure('Error', 'No se pudo capturar la foto.');
    } finally {
      this.#enter(IDLE);
    }
  }

  #enter(state: ShutterState, everySecond?: (seconds: number) => void): void {
    clearInterval(this.#clock);
    if (everySecond) this.#clock = setInterval(() => everySecond(this.state.get().seconds), 1000);
    this.state.set(state);
  }
}
