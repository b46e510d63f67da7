import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { FormScroll } from '@/shell/layout/FormScroll';
import { useTheme } from '@/shell/theme/useTheme';
import { toggled } from '@/state/toggled';
import { FieldHead } from './FieldHead';
import { PictureCard } from './PictureCard';
import { ProfileTypePicker } from './ProfileTypePicker';
import type { ProfileProblem } from './profileProblem';
import { UsernameSuggestions } from './UsernameSuggestions';
import { useCreateProfile } from './useCreateProfile';
import { normalizedUsername } from './username';

const BIO_LENGTH = 160;

export function CreateProfileScreen() {
  useUiLanguage();
  const { theme } = useTheme();
  const page = useRef<ScrollViewInstance>(null);
  const nameField = useRef<TextInputInstance>(null);
  const usernameField = useRef<TextInputInstance>(null);
  const bioField = useRef<TextInputInstance>(null);

  const showProblem = ({ part }: ProfileProblem) => {
    if (part === 'photo') page.current?.scrollTo({ y: 0 });
    if (part === 'name') nameField.current?.focus();
    if (part === 'username') usernameField.current?.focus();
  };
  const profile = useCreateProfile(showProblem);
  const { draft, saving, problem } = profile;
  const username = normalizedUsername(draft.username);
  const errorOf = (part: ProfileProblem['part']) => (problem?.part === part ? problem.message : undefined);

  return (
    <SafeAreaView style={[styles.page, { backgroundColor: theme.background }]}>
      <FormScroll ref={page} contentContainerStyle={styles.content}>
        <View style={styles.header}>
          <View style={styles.titles}>
            <Text style={[styles.brand, { color: theme.accent }]}>KORVEX</Text>
            <Text role="heading" style={[styles.title, { color: theme.text }]}>
              {uiText('Crea tu perfil')}
            </Text>
            <Text style={[styles.subtitle, { color: theme.secondaryText }]}>
              {uiText('Haz que tu espacio se sienta tuyo.')}
            </Text>
          </View>
          <View style={[styles.step, { backgroundColor: theme.accentTint }]}>
            <Text style={[styles.stepText, { color: theme.accent }]}>{uiText('1 de 2')}</Text>
          </View>
        </View>
        <PictureCard
          photo={draft.photo}
          banner={draft.banner}
          error={errorOf('photo')}
          disabled={saving}
          onPickPhoto={profile.pickPhoto}
          onPickBanner={profile.pickBanner}
        />
        <TextField
          ref={nameField}
          label="Nombre"
          value={draft.name}
          onChangeText={profile.editName}
          placeholder="Tu nombre"
          error={errorOf('name')}
          maxLength={50}
          autoComplete="name"
          textContentType="name"
          autoCapitalize="words"
          editable={!saving}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => usernameField.current?.focus()}
        />
        <View>
          <FieldHead label="Nombre de usuario" end={username.length >= 3 ? `@${username}` : ''} />
          <TextField
            ref={usernameField}
            label="Nombre de usuario"
            hideLabel
            icon="at-outline"
            value={draft.username}
            onChangeText={profile.editUsername}
            placeholder="usuario"
            error={errorOf('username')}
            maxLength={24}
            autoComplete="off"
            autoCapitalize="none"
            autoCorrect={false}
            editable={!saving}
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => bioField.current?.focus()}
          />
          <UsernameSuggestions name={draft.name} chosen={username} disabled={saving} onChoose={profile.editUsername} />
        </View>
        <View>
          <FieldHead label="Biografía" end={`${draft.bio.length}/${BIO_LENGTH}`} />
          <TextField
            ref={bioField}
            label="Biografía"
            hideLabel
            multiline
            value={draft.bio}
            onChangeText={profile.editBio}
            placeholder="Cuéntale algo a tu comunidad..."
            maxLength={BIO_LENGTH}
            editable={!saving}
          />
        </View>
        <ProfileTypePicker
          selected={draft.types}
          error={errorOf('types')}
          disabled={saving}
          onToggle={(id) => profile.editTypes(toggled(draft.types, id))}
        />
        <View style={styles.end}>
          {problem?.part === 'save' && (
            <Text role="alert" style={[styles.failure, { color: theme.dangerText }]}>
              {uiText(problem.message)}
            </Text>
          )}
          <PrimaryButton
            title="Continuar"
            iconEnd="arrow-forward"
            busy={saving}
            busyTitle="Guardando..."
            onPress={profile.save}
          />
          <Text style={[styles.note, { color: theme.secondaryText }]}>
            {uiText('Podrás cambiar esta información después desde tu perfil.')}
          </Text>
        </View>
      </FormScroll>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { width: '100%', maxWidth: 600, alignSelf: 'center', gap: 24, padding: 20, paddingBottom: 32 },
  header: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  titles: { flex: 1 },
  brand: { fontSize: 12, lineHeight: 16, fontWeight: '800', letterSpacing: 2 },
  title: { marginTop: 6, fontSize: 28, lineHeight: 34, fontWeight: '800', letterSpacing: -0.5 },
  subtitle: { marginTop: 4, fontSize: 15, lineHeight: 21 },
  step: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 14 },
  stepText: { fontSize: 12, lineHeight: 16, fontWeight: '700' },
  end: { gap: 12 },
  failure: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
  note: { fontSize: 12, lineHeight: 17, textAlign: 'center' },
});
