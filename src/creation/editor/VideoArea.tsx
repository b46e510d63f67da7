import { useState } from 'react';
import { type LayoutRectangle, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { videoAspect } from '@/platform/video/videoStill';
import type { VideoEdits } from '@/records/videoEdits';
import { useLoad } from '@/services/data/useLoad';
import { Tap } from '@/shell/controls/Tap';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { Icon } from '@/shell/icons/Icon';
import { ClipView } from '@/shell/media/ClipView';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { loadedValue } from '@/state/load';
import { WaitLayer } from '../stage/WaitLayer';
import { EditorPreviewOverlay } from './EditorPreviewOverlay';
import type { Preview } from './usePreview';

const USUAL_ASPECT = 9 / 16;
const SMALLEST_SCALE = 0.3;

interface Props {
  video: string;
  preview: Preview;
  edits: VideoEdits;
  muted: boolean;
  /** The height that the tool sheet leaves free, while it is open. The picture shrinks to be seen whole. */
  room?: number;
}

/** The video with its edits over it. A tap plays and pauses. */
export function VideoArea({ video, preview, edits, muted, room }: Props) {
  useUiLanguage();
  const { status, isPlaying } = preview;
  const [{ width, height }, setArea] = useState<Pick<LayoutRectangle, 'width' | 'height'>>({ width: 0, height: 0 });
  const shape = useLoad(['video-aspect', video], () => videoAspect(video), { enabled: status === 'ready' });
  const scale = room === undefined || height === 0 ? 1 : Math.min(1, Math.max(SMALLEST_SCALE, room / height));

  if (status === 'failed') {
    return (
      <EmptyState
        icon="alert-circle-outline"
        title="No se pudo cargar el video"
        text="No se pudo abrir este video."
        action={{ title: 'Reintentar', onPress: preview.retry }}
        style={styles.failure}
      />
    );
  }
  return (
    <View onLayout={({ nativeEvent }) => setArea(nativeEvent.layout)} style={styles.area}>
      <View style={[styles.picture, { transform: [{ scale }] }]}>
        <ClipView
          {...preview.clipProps}
          uri={video}
          muted={muted}
          rate={edits.speed}
          volume={edits.originalVolume}
          style={StyleSheet.absoluteFill}
        />
        <EditorPreviewOverlay
          edits={edits}
          width={width}
          height={height}
          aspect={loadedValue(shape.load) || USUAL_ASPECT}
        />
      </View>
      {status === 'loading' ? (
        <WaitLayer phrase="Cargando video..." />
      ) : (
        <Tap
          label={uiText('Vista previa')}
          onPress={preview.togglePlaying}
          pressedStyle={styles.tap}
          style={styles.tap}
        >
          {!isPlaying && room === undefined && (
            <View style={styles.sign}>
              <Icon name="play" size={34} color={ON_FILL} />
            </View>
          )}
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  failure: { flex: 1, justifyContent: 'center' },
  picture: { flex: 1, transformOrigin: 'top' },
  tap: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  sign: { padding: 19, paddingLeft: 22, paddingRight: 16, borderRadius: 36, backgroundColor: SCRIM },
});
