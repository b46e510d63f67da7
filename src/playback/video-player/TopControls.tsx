import Cast from 'lucide-react-native/icons/cast';
import Settings from 'lucide-react-native/icons/settings';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useSheet } from '@/shell/sheets/useSheet';
import type { VideoQuality } from '../playbackItem';
import { PlayerSettingsSheet } from './PlayerSettingsSheet';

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
        <Icon name="close" size={26} color="#FFFFFF" />
      </Tap>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, fullscreen && styles.largeTitle]}>
          {title || 'Korvex'}
        </Text>
        {creatorName !== '' && (
          <Text numberOfLines={1} style={styles.creator}>
            {creatorName}
          </Text>
        )}
      </View>
      <Tap label={uiText('Transmitir')} onPress={onCast} pressedStyle={styles.pressed} style={styles.button}>
        <Cast size={21} color="#FFFFFF" />
      </Tap>
      <Tap
        label={uiText('Configuración del reproductor')}
        onPress={openSettings}
        pressedStyle={styles.pressed}
        style={styles.button}
      >
        <Settings size={21} color="#FFFFFF" />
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
  title: { color: '#FFFFFF', fontSize: 13, fontWeight: '700' },
  largeTitle: { fontSize: 16 },
  creator: { color: '#D5D5DF', fontSize: 11, marginTop: 1 },
});
