import { useEffect } from 'react';
import { lockOrientation, turnWithPhone } from '@/platform/device/orientation';
import { logFailure } from '@/platform/errorCode';
import { getAppOrientationLock } from '@/shell/layout/appOrientation';

/** Lets the camera's page turn with the phone while it is in front, but not during a recording. */
export function useTurningPage(isFocused: boolean, isRecording: boolean): void {
  useEffect(() => {
    if (isFocused) turnWithPhone(!isRecording).catch(logTurn);
  }, [isFocused, isRecording]);
  useEffect(
    () => (isFocused ? () => void lockOrientation(getAppOrientationLock()).catch(logTurn) : undefined),
    [isFocused],
  );
}

function logTurn(error: unknown): void {
  logFailure('CAMERA ORIENTATION', error);
}
