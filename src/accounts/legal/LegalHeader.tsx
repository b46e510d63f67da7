/*
 * Draws the bar with the wordmark above a legal page, with a back button on request.
 */
import { StyleSheet, View } from 'react-native';
import { useUid } from '@/services/session';
import { Wordmark } from '@/shell/brand/Wordmark';
import { IconButton } from '@/shell/controls/IconButton';
import { useGoBack } from '@/shell/controls/useGoBack';
import { useTheme } from '@/shell/theme/useTheme';

export function LegalHeader({ withBack }: { withBack: boolean }) {
  const { theme } = useTheme();
  // The route handed over follows the session: the menu with a user id, the login page without
  // one.
  const goBack = useGoBack(useUid() ? '/menu' : '/login');
  return (
    <View style={[styles.header, { borderColor: theme.border }]}>
      {withBack && <IconButton icon="chevron-back" label="Volver" onPress={goBack} filled style={styles.back} />}
      <Wordmark />
    </View>
  );
}

/**
 * The back button is positioned absolutely, so the wordmark stays centred with or without it.
 */
const styles = StyleSheet.create({
  header: { height: 54, alignItems: 'center', justifyContent: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  back: { position: 'absolute', left: 16 },
});
