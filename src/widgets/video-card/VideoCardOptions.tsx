import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { useTheme } from '@/shell/theme/useTheme';

interface VideoCardOptionsProps {
  onPress: () => unknown;
  /** Spoken; pass it translated. */
  label?: string;
  icon?: IconName;
  busy?: boolean;
}

/** The small button at the corner of a video card. */
export function VideoCardOptions({
  onPress,
  label,
  icon = 'ellipsis-horizontal',
  busy = false,
}: VideoCardOptionsProps) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <Tap label={label ?? uiText('Opciones del video')} busy={busy} onPress={onPress} style={styles.target}>
      <View style={[styles.tile, { backgroundColor: theme.background, borderColor: theme.border }]}>
        {busy ? <VeskLoader color={theme.text} /> : <Icon name={icon} size={17} color={theme.text} />}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  // Moved outwards, so that the tile lines up with the edge of the card.
  target: { width: 44, height: 44, marginTop: -4, marginRight: -4, alignItems: 'center', justifyContent: 'center' },
  tile: { width: 28, height: 28, borderWidth: 1, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
});
