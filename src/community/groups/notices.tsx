import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { GroupButton } from '@/widgets/groups/GroupButton';
import { groupStyles } from './groupStyles';

/** Stays until the next try, unlike a toast. */
export function FailureNotice({ text, retry }: { text: string; retry?: () => unknown }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.notice, { backgroundColor: theme.dangerTint }]}>
      <AppText phrase={text} role="alert" variant="callout" color="dangerText" />
      {retry && <GroupButton secondary title="Reintentar" onPress={retry} />}
    </View>
  );
}

export function SignInPrompt() {
  const router = useRouter();
  return (
    <View style={[groupStyles.column, groupStyles.block]}>
      <GroupButton title="Iniciar sesión" onPress={() => router.push('/(auth)/login')} />
    </View>
  );
}

const styles = StyleSheet.create({ notice: { borderRadius: 14, padding: 14, gap: 10 } });
