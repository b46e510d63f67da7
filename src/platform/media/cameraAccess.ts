import { Camera } from 'expo-camera';
import { phonePermission } from './permissions';

export const cameraPermission = phonePermission(Camera.getCameraPermissionsAsync, Camera.requestCameraPermissionsAsync);

export const microphonePermission = phonePermission(
  Camera.getMicrophonePermissionsAsync,
  Camera.requestMicrophonePermissionsAsync,
);
