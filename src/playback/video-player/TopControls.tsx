import Cast from 'lucide-react-native/icons/cast';
import Settings from 'lucide-react-native/icons/settings';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useSheet } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import type { VideoQuality } from '../playbackItem';
import { PlayerSettingsSheet } from './PlayerSettingsSheet';

const CREATOR_COLOR = '#D5D5DF';

interface Props {
  title: string;
  creatorName: string;
  fullscreen: boolean;
  quality: VideoQuality;
  speed: number;
  onBack: () => void;
  onCast: () => void;
  onSettingsOpen: () => void;
  onSettingsClose: () => void;
  onSelectQuality: (quality: VideoQuality) => void;
  onSelectSpeed: (speed: number) => void;
}

export const TopControls = memo(function TopControls(props: Props) {
  const { title, creatorName, fullscreen, onBack, onCast, onSettingsOpen, onSettingsClose, ...settings } = props;
  useUiLanguage();
  const insets = useSafeAreaInsets();
  const sheet = useSheet();
  const openSettings = () => {
    onSettingsOpen();
    sheet.present();
  };
  const place = fullscreen && {
    top: Math.max(16, insets.top),
    left: 16 + insets.left,
    right: 16 + insets.right,
  };

  return (
    <View style={[styles.row, place]}>
      <Tap
        label={uiText(fullscreen ? 'Cerrar pantalla completa' : 'Regresar')}
        onPress={onBack}
        pressedStyle={styles.pressed}
        style={styles.button}
      >
        <Icon name="close" size={26} color={ON_FILL} />
      </Tap>
      <View style={styles.texts}>
        <AppText numberOfLines={1} variant={fullscreen ? 'body' : 'note'} weight="bold" color="onFill">
          {title || 'Korvex'}
        </AppText>
        {creatorName !== '' && (
          <AppText numberOfLines={1} variant="tiny" style={styles.creator}>
            {creatorName}
          </AppText>
        )}
      </View>
      <Tap label={uiText('Transmitir')} onPress={onCast} pressedStyle={styles.pressed} style={styles.button}>
        <Cast size={21} color={ON_FILL} />
      </Tap>
      <Tap
        label={uiText('Configuración del reproductor')}
        onPress={openSettings}
        pressedStyle={styles.pressed}
        style={styles.button}
      >
        <Settings size={21} color={ON_FILL} />
      </Tap>
      <PlayerSettingsSheet sheet={sheet} fullscreen={fullscreen} onClose={onSettingsClose} {...settings} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 12,
    left: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'box-none',
  },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.72, transform: [{ scale: 0.94 }] },
  texts: { flex: 1, minWidth: 0, pointerEvents: 'none' },
  creator: { color: CREATOR_COLOR, marginTop: 1 },
});
