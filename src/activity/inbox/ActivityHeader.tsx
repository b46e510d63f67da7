import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { useInboxActions } from './useInboxActions';

export function ActivityHeader() {
  useUiLanguage();
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const { askToClear, showOptions, isClearing, isBusy } = useInboxActions();
  const caption = isClearing ? 'Borrando...' : 'Limpiar';
  return (
    <View style={[styles.header, { paddingTop: top + 10 }]}>
      <AppText role="heading" phrase="Actividad" variant="display" numberOfLines={1} style={styles.title} />
      <Tap
        label={uiText('Borrar todas las notificaciones')}
        shows={uiText(caption)}
        onPress={askToClear}
        disabled={isBusy}
        busy={isClearing}
        style={[styles.clear, { backgroundColor: theme.field }, isBusy && styles.dimmed]}
      >
        {isClearing ? <VeskLoader size={18} /> : <Icon name="trash-outline" size={18} color={theme.text} />}
        <AppText phrase={caption} variant="note" weight="semibold" />
      </Tap>
      <IconButton
        icon="options-outline"
        label="Opciones de notificaciones"
        onPress={showOptions}
        disabled={isBusy}
        filled
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingBottom: 6 },
  title: { flex: 1 },
  clear: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 40, paddingHorizontal: 12, borderRadius: 13 },
  dimmed: { opacity: 0.45 },
});
