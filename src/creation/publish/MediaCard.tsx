import { StyleSheet, View } from 'react-native';
import { lengthText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { secondsPlayed } from './chosenVideo';
import type { PublishForm } from './publishForm';
import { VideoSign } from './VideoSign';

const EMPTY_TILE = { light: '#E7E3F4', dark: '#2B2B35' };

interface Props {
  form: PublishForm;
  disabled: boolean;
  isMakingCover: boolean;
  /** Why this video can't be published. */
  problem?: string;
  onPreview: () => void;
  onAddVideo: () => void;
  onEditCover: () => Promise<void>;
}

export function MediaCard({ form, disabled, isMakingCover, problem, onPreview, onAddVideo, onEditCover }: Props) {
  const { theme } = useTheme();
  const { isShort, video } = form;
  const [kind, title] = isShort ? ['short', 'Short'] : ['video', 'Video'];
  return (
    <View style={[styles.card, { backgroundColor: theme.field }]}>
      <PreviewTile
        form={form}
        isMakingCover={isMakingCover}
        disabled={disabled}
        onPress={video ? onPreview : onAddVideo}
      />
      <View style={styles.side}>
        <AppText phrase="Vista previa" variant="caption" weight="semibold" color="secondaryText" />
        <View style={styles.status}>
          <View style={[styles.dot, { backgroundColor: video ? theme.primary : theme.secondaryText }]} />
          <AppText phrase={video ? `${title} agregado` : `Sin ${kind}`} variant="heading" style={styles.title} />
        </View>
        {problem ? (
          <AppText phrase={problem} role="alert" variant="note" color="dangerText" style={styles.hint} />
        ) : (
          <AppText
            phrase={isShort ? 'Formato vertical · Hasta 3 minutos' : 'Revisa tu video antes de publicar'}
            variant="note"
            color="secondaryText"
            style={styles.hint}
          />
        )}
        <View style={styles.actions}>
          <MediaAction
            icon="image-outline"
            title="Editar portada"
            disabled={disabled || !video}
            onPress={onEditCover}
          />
          <MediaAction
            icon={video ? 'swap-horizontal' : 'add'}
            title={`${video ? 'Cambiar' : 'Agregar'} ${kind}`}
            disabled={disabled}
            onPress={onAddVideo}
          />
        </View>
      </View>
    </View>
  );
}

interface TileProps {
  form: PublishForm;
  isMakingCover: boolean;
  disabled: boolean;
  onPress: () => unknown;
}

function PreviewTile({ form: { isShort, video, cover }, isMakingCover, disabled, onPress }: TileProps) {
  const { theme, resolvedMode } = useTheme();
  const duration = lengthText(secondsPlayed(video));
  return (
    <Tap
      label={uiText('Vista previa')}
      // While it is empty it does the same as the button beside it.
      aria-hidden={!video}
      tabIndex={video ? undefined : -1}
      disabled={disabled}
      onPress={onPress}
      style={[styles.tile, { aspectRatio: isShort ? 9 / 16 : 3 / 4, backgroundColor: EMPTY_TILE[resolvedMode] }]}
    >
      {!video && <VideoSign isShort={isShort} size={34} color={theme.accent} />}
      {cover && !isMakingCover && <Picture source={cover} style={StyleSheet.absoluteFill} />}
      {isMakingCover && <VeskLoader size="small" />}
      {video && !isMakingCover && (
        <View style={styles.play}>
          <Icon name="play" size={20} color={ON_FILL} />
        </View>
      )}
      {duration !== '' && (
        <View style={styles.duration}>
          <AppText variant="caption" weight="bold" color="onFill" style={styles.durationText}>
            {duration}
          </AppText>
        </View>
      )}
    </Tap>
  );
}

interface ActionProps {
  icon: IconName;
  title: string;
  disabled: boolean;
  onPress: () => unknown;
}

function MediaAction({ icon, title, disabled, onPress }: ActionProps) {
  const { theme } = useTheme();
  const accent = theme.accent;
  return (
    <Tap
      label={uiText(title)}
      disabled={disabled}
      onPress={onPress}
      style={[styles.action, { backgroundColor: theme.background, borderColor: theme.border }, disabled && styles.off]}
    >
      <Icon name={icon} size={18} color={accent} />
      <AppText
        phrase={title}
        numberOfLines={2}
        variant="callout"
        weight="semibold"
        color="accent"
        style={styles.actionText}
      />
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 16, padding: 14, borderRadius: 22 },
  tile: {
    width: '40%',
    maxWidth: 200,
    borderRadius: 16,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  play: {
    position: 'absolute',
    width: 46,
    height: 46,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
    paddingLeft: 3,
    backgroundColor: SCRIM,
  },
  duration: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  durationText: { fontVariant: ['tabular-nums'] },
  side: { flex: 1, justifyContent: 'center' },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  title: { flexShrink: 1 },
  hint: { marginTop: 4 },
  actions: { gap: 8, marginTop: 14 },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    maxWidth: 260,
    paddingHorizontal: 12,
    borderRadius: 14,
    borderWidth: 1,
  },
  off: { opacity: 0.45 },
  actionText: { flexShrink: 1 },
});
