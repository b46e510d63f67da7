import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { auth } from '@/shell/backend/firebase';
import { Wordmark } from '@/shell/brand/Wordmark';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';

export function LegalHeader({ withBack }: { withBack: boolean }) {
  const { theme } = useTheme();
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
      <Wordmark />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: 54, alignItems: 'center', justifyContent: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  back: { position: 'absolute', left: 10, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
