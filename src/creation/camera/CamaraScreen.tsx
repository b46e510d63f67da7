import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { cameraPermission } from '@/platform/media/cameraAccess';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { SCRIM, VESK_PRIMARY } from '@/shell/theme/palettes';
import { Stage } from '@/widgets/Stage';
import { AccessPage } from '../AccessPage';
import { StageHeader } from '../stage/StageHeader';
import { WaitLayer } from '../stage/WaitLayer';
import { usePermission } from '../usePermission';
import { CameraTools } from './CameraTools';
import { CapturePanel } from './CapturePanel';
import { CAMERA_MODES } from './cameraSettings';
import { PhotoPreview } from './PhotoPreview';
import { Countdown, RecordingClock } from './ShutterClocks';
import { useCamera } from './useCamera';
import { type ReadyCamera, Viewfinder } from './Viewfinder';

/** In a lower window, as on a phone held sideways, the panel would cover the middle of the picture. */
const LOW_WINDOW = 500;

/** Where a video, a short, a photo or a story begins. */
export function CamaraScreen({ mode }: { mode?: string }) {
  const access = usePermission(cameraPermission, 'CAMERA PERMISSION');
  const camera = useCamera(mode);
  return (
    <Stage>
      {access.granted === null ? (
        <VeskLoader size="large" color={VESK_PRIMARY} style={styles.loader} />
      ) : !access.granted ? (
        <AccessPage
          icon="camera-outline"
          title="Acceso a la cámara"
          text="Permite que Korvex utilice tu cámara para crear videos, fotos e historias."
          allow={{ title: 'Permitir cámara', onPress: access.ask }}
          links={[
            { title: 'Abrir galería', onPress: camera.openGallery },
            { title: 'Volver', onPress: camera.close },
          ]}
        />
      ) : camera.photo ? (
        <PhotoPreview photo={camera.photo} onDrop={camera.close} onKeep={camera.keepPhoto} />
      ) : (
        <LiveCamera camera={camera} />
      )}
    </Stage>
  );
}

function LiveCamera({ camera }: { camera: ReturnType<typeof useCamera> }) {
  const { settings, change, shutter, phase } = camera;
  const [ready, setReady] = useState<ReadyCamera | null>(null);
  const isLow = useWindowDimensions().height < LOW_WINDOW;
  return (
    <>
      {camera.isLive && <Viewfinder settings={settings} shutter={shutter} onChange={setReady} />}
      {phase === 'counting' && <Countdown shutter={shutter} />}
      <View style={styles.header}>
        <StageHeader
          title={CAMERA_MODES[settings.mode].title}
          mark={<View style={styles.dot} />}
          start={<IconButton icon="close" label="Cerrar" onPress={camera.close} style={styles.close} />}
        />
      </View>
      <View style={[styles.controls, isLow && styles.row]}>
        <View style={styles.picture}>
          {phase === 'recording' && <RecordingClock shutter={shutter} />}
          <CameraTools settings={settings} phase={phase} hasTorch={ready?.hasTorch ?? true} onChange={change} />
        </View>
        <CapturePanel
          settings={settings}
          phase={phase}
          isReady={ready !== null}
          isBeside={isLow}
          onChange={change}
          onShutter={() => shutter.press(settings)}
          onGallery={camera.openGallery}
        />
      </View>
      {phase === 'processing' && <WaitLayer phrase="Preparando contenido..." />}
    </>
  );
}

const styles = StyleSheet.create({
  loader: { margin: 'auto' },
  header: { backgroundColor: 'rgba(0,0,0,0.3)' },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: VESK_PRIMARY },
  close: { borderRadius: 20, backgroundColor: SCRIM },
  controls: { flex: 1, pointerEvents: 'box-none' },
  row: { flexDirection: 'row' },
  picture: { flex: 1, alignItems: 'center', paddingTop: 12, pointerEvents: 'box-none' },
});
