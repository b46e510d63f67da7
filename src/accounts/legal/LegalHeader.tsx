import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { auth } from '@/shell/backend/firebase';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { primaryText } from '@/shell/theme/primaryText';
import { useTheme } from '@/shell/theme/useTheme';

export function LegalHeader({ withBack }: { withBack: boolean }) {
  const { theme, isDark } = useTheme();
  const router = useRouter();
  const goBack = () => {
    if (router.canGoBack()) router.back();
    else router.replace(auth.currentUser ? '/menu' : '/login');
  };
  return (
    <View style={[styles.header, { borderColor: theme.border }]}>
      {withBack && (
        <Tap label={uiText('Volver')} onPress={goBack} style={styles.back}>
          <Icon name="chevron-back" size={24} color={theme.text} />
        </Tap>
      )}
      <Text style={[styles.wordmark, { color: theme.text }]}>
        Kor<Text style={{ color: primaryText(isDark) }}>vex</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: 54, alignItems: 'center', justifyContent: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  back: { position: 'absolute', left: 10, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  wordmark: { fontSize: 20, fontWeight: '800', letterSpacing: -0.4 },
});
