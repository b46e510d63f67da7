import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { AuthLayout } from '../sign-in/AuthLayout';
import { useAuthAppearance } from '../sign-in/authAppearance';
import { RegistrationFields } from './RegistrationFields';
import { useRegistration } from './useRegistration';
import { VerificationStep } from './VerificationStep';

const FORM = { title: 'Crea tu cuenta', subtitle: 'Descubre, comparte y conecta con tu comunidad.' };
const VERIFICATION = { title: 'Verifica tu correo', subtitle: 'Un último paso para entrar a tu mundo.' };

export function RegisterScreen() {
  const english = useUiLanguage() === 'en';
  const router = useRouter();
  const { styles } = useAuthAppearance();
  const registration = useRegistration(english);
  const { notice } = registration;
  const isBusy = registration.busy !== null;
  return (
    <AuthLayout
      {...(registration.verifying ? VERIFICATION : FORM)}
      register
      busy={isBusy}
      notice={notice && !notice.field ? notice : undefined}
    >
      {registration.verifying ? (
        <VerificationStep registration={registration} />
      ) : (
        <RegistrationFields registration={registration} english={english} />
      )}
      <View style={styles.signup}>
        <AppText phrase="¿Ya tienes una cuenta?" variant="note" style={styles.signupText} />
        <Tap label={uiText('Inicia sesión')} role="link" disabled={isBusy} onPress={() => router.replace('/login')}>
          <AppText phrase="Inicia sesión" variant="note" weight="bold" style={styles.signupLink} />
        </Tap>
      </View>
    </AuthLayout>
  );
}
