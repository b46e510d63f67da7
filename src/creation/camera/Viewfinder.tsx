import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logFailure } from '@/platform/errorCode';
import { CameraFeed, type CameraHandle, feedAdapts } from '@/platform/media/CameraFeed';
import { switchToClipAudio } from '@/playback/audioSession';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, STAGE, VESK_PRIMARY } from '@/shell/theme/palettes';
import { type CameraSettings, takesPictures } from './cameraSettings';
import type { Shutter } from './Shutter';

const THIRDS = ['33.33%', '66.67%'] as const;

export interface ReadyCamera {
  hasTorch: boolean;
}

interface Props {
  settings: CameraSettings;
  shutter: Shutter;
  /** Told when the camera is ready, and null when it no longer is. */
  onChange: (camera: ReadyCamera | null) => void;
}

/** Shows what the camera sees, and lends the camera to the shutter while it is ready. */
export function Viewfinder({ settings, shutter, onChange }: Props) {
  const feed = useRef<CameraHandle>(null);
  const [camera, setCamera] = useState<ReadyCamera | 'starting' | 'failed'>('starting');
  const captures = takesPictures(settings) ? 'picture' : 'video';
  const wanted = [settings.facing, settings.mode, captures].join();
  const [view, setView] = useState({ wanted, number: 0 });
  if (view.wanted !== wanted) {
    const isNew = !feedAdapts || camera === 'failed';
    setView({ wanted, number: view.number + Number(isNew) });
    if (isNew) setCamera('starting');
  }

  useEffect(() => {
    if (typeof camera === 'string') return;
    shutter.attach(feed.current);
    onChange(camera);
    return () => {
      shutter.attach(null);
      onChange(null);
    };
  }, [camera, shutter, onChange]);

  // After a recording, an iPhone's sound comes from the earpiece until its mode is set anew.
  useEffect(() => switchToClipAudio, []);

  const fail = (error: unknown) => {
    logFailure('CAMERA MOUNT', error);
    setCamera('failed');
    showAlert('Error de cámara', 'No se pudo iniciar la cámara.');
  };

  return (
    <View style={styles.finder}>
      <CameraFeed
        key={view.number}
        ref={feed}
        facing={settings.facing}
        captures={captures}
        torch={settings.torch}
        // A phone may report it again, which must not end a recording.
        onReady={(ready) => setCamera((current) => (typeof current === 'string' ? ready : current))}
        onError={fail}
      />
      {settings.grid && THIRDS.map((top) => <View key={top} style={[styles.line, styles.across, { top }]} />)}
      {settings.grid && THIRDS.map((left) => <View key={left} style={[styles.line, styles.down, { left }]} />)}
      {typeof camera === 'string' && (
        <View style={styles.waiting}>
          <Icon name={camera === 'failed' ? 'videocam-off-outline' : 'videocam-outline'} size={40} color={ON_FILL} />
          {camera === 'starting' && <VeskLoader color={VESK_PRIMARY} />}
          <AppText
            phrase={camera === 'failed' ? 'No se pudo iniciar la cámara.' : 'Preparando cámara'}
            color="secondaryText"
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  finder: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  line: { position: 'absolute', backgroundColor: 'rgba(255,255,255,0.35)' },
  across: { left: 0, right: 0, height: 1 },
  down: { top: 0, bottom: 0, width: 1 },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    paddingBottom: 120,
    backgroundColor: STAGE,
  },
});
