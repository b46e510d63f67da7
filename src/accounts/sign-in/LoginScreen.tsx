/*
 * Shows the sign-in form and leads to the pages around it: registration, forgotten password and
 * help with a blocked account. Both ways of signing in go through the one login function of
 * useSignIn, whose busy value tells which of them is running. Any running sign-in locks the fields
 * and links, and what comes back as a notice appears just above the main button.
 */
import { useIsFocused, useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { type TextInputInstance, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { UncoveredOnly } from '@/platform/window/UncoveredOnly';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { AppText } from '@/shell/text/AppText';
import { useStore } from '@/state/Store';
import { emailField } from '../parts/emailField';
import { typedEmail } from '../parts/typedEmail';
import { AuthLayout } from './AuthLayout';
import { AuthNotice } from './AuthNotice';
import { useAuthAppearance } from './authAppearance';
import { ProviderButtons } from './ProviderButtons';
import { useSignIn } from './useSignIn';

export function LoginScreen() {
  // Covers regional codes too: 'en' and 'en-GB' both count as English.
  const english = useUiLanguage().startsWith('en');
  const router = useRouter();
  const { colors, styles } = useAuthAppearance();
  // The address lives in a store outside this page, so it is still there when the page is mounted
  // anew. The password is local state and goes away with the page.
  const email = useStore(typedEmail);
  const [password, setPassword] = useState('');
  const passwordField = useRef<TextInputInstance>(null);
  const { busy, notice, unverified, login, resend } = useSignIn(english);
  // Compare with null and not with one method: the fields and links must be locked during a Google
  // sign-in as well.
  const isBusy = busy !== null;
  // Used by both the main button and the keyboard's submit key of the password field. It takes no
  // arguments, so the event those pass along is ignored, and it sends the email as typed, without
  // trimming.
  const signIn = () => login('email', email, password);
  // A page pushed on top, such as the registration, takes the focus while this one can stay
  // mounted beneath it.
  const isCovered = !useIsFocused();

  // The main button shows progress only for 'email' and is merely disabled for 'google', so the
  // progress sign appears on the button that was pressed. The Google call passes empty strings
  // because the typed fields play no part in it. The resend action is offered only while
  // unverified is set. The help page receives the trimmed address as a route parameter.
  return (
    <AuthLayout title="Bienvenido de nuevo" subtitle="Tu próximo momento favorito empieza aquí." busy={isBusy}>
      {/* A browser would take these fields for part of the registration above them, and save a wrong login. */}
      <UncoveredOnly isCovered={isCovered}>
        <TextField
          label="Correo electrónico"
          {...emailField}
          colors={colors}
          style={styles.input}
          value={email}
          onChangeText={(typed) => typedEmail.set(typed)}
          placeholder="tu@correo.com"
          textContentType="username"
          editable={!isBusy}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => passwordField.current?.focus()}
        />
        <TextField
          ref={passwordField}
          label="Contraseña"
          icon="lock-closed-outline"
          colors={colors}
          password
          style={styles.input}
          value={password}
          onChangeText={setPassword}
          placeholder="Tu contraseña"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="current-password"
          textContentType="password"
          editable={!isBusy}
          returnKeyType="go"
          onSubmitEditing={signIn}
        />
      </UncoveredOnly>
      <Tap
        label={uiText('¿Olvidaste tu contraseña?')}
        role="link"
        disabled={isBusy}
        onPress={() => router.push('/forgot-password')}
        style={styles.forgot}
      >
        <AppText phrase="¿Olvidaste tu contraseña?" variant="note" style={styles.link} />
      </Tap>
      <AuthNotice text={notice} action={unverified ? 'Reenviar correo' : undefined} busy={isBusy} onAction={resend} />
      <PrimaryButton
        title="Iniciar sesión"
        iconEnd="arrow-forward"
        onPress={signIn}
        busy={busy === 'email'}
        disabled={busy === 'google'}
      />
      <View style={styles.divider}>
        <View style={styles.line} />
        <AppText phrase="o continúa con" variant="caption" style={styles.dividerText} />
        <View style={styles.line} />
      </View>
      <ProviderButtons compact busy={busy} english={english} onGoogle={() => login('google', '', '')} />
      <Tap
        label={uiText('¿Cuenta bloqueada? Contacta con administración')}
        role="link"
        disabled={isBusy}
        onPress={() => router.push({ pathname: '/account-help', params: { email: email.trim() } })}
        style={styles.help}
      >
        <AppText
          phrase="¿Cuenta bloqueada? Contacta con administración"
          variant="note"
          style={[styles.link, styles.centered]}
        />
      </Tap>
      <View style={styles.signup}>
        <AppText phrase="¿Primera vez aquí?" variant="note" style={styles.signupText} />
        <Tap label={uiText('Crea tu cuenta')} role="link" disabled={isBusy} onPress={() => router.push('/register')}>
          <AppText phrase="Crea tu cuenta" variant="note" weight="bold" style={styles.signupLink} />
        </Tap>
      </View>
    </AuthLayout>
  );
}
