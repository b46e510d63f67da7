import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Wordmark } from '@/shell/brand/Wordmark';
import { IconButton } from '@/shell/controls/IconButton';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

export function HubHeader({ onClose }: { onClose: () => void }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  return (
    <View style={[styles.header, { borderColor: theme.border }]}>
      <KorvexLogo size={32} />
      <View style={styles.titles}>
        <Wordmark />
        <AppText role="heading" variant="caption" color="secondaryText">
          {t('menu_title')}
        </AppText>
      </View>
      <IconButton icon="close" label={asWritten(t('close'))} onPress={onClose} filled style={styles.close} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  titles: { flex: 1 },
  close: { borderRadius: 20 },
});
