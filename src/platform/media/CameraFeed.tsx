import { CameraView } from 'expo-camera';
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';

export interface CameraHandle {
  /** Gives the address of a JPEG on this device. */
  takePicture(quality: number): Promise<string | undefined>;
  /** Records with sound until it is stopped or reaches the limit, and gives the address of the video on this device. */
  record(limitSeconds: number): Promise<string | undefined>;
  stopRecording(): void;
}

interface CameraFeedProps {
  facing: 'back' | 'front';
  captures: 'picture' | 'video';
  torch: boolean;
  onReady: (camera: { hasTorch: boolean }) => void;
  onError: (error: unknown) => void;
  ref: Ref<CameraHandle>;
}

/**
 * Whether a mounted feed adapts to new settings. On Android a new one would start before the old one has ended, which then
 * stops both.
 */
export const feedAdapts: boolean = true;

/** Fills its parent with what the camera sees, and holds the camera for as long as it is mounted. */
export function CameraFeed({ facing, captures, torch, onReady, onError, ref }: CameraFeedProps): ReactNode {
  const view = useRef<CameraView>(null);
  useImperativeHandle(
    ref,
    () => ({
      takePicture: async (quality) => (await view.current?.takePictureAsync({ quality }))?.uri,
      record: async (maxDuration) => (await view.current?.recordAsync({ maxDuration }))?.uri,
      stopRecording: () => view.current?.stopRecording(),
    }),
    [],
  );
  return (
    <CameraView
      ref={view}
      facing={facing}
      mode={captures}
      enableTorch={torch}
      flash={torch ? 'on' : 'off'}
      onCameraReady={() => onReady({ hasTorch: true })}
      onMountError={({ message }) => onError(message)}
      style={StyleSheet.absoluteFill}
    />
  );
}
