import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, type TextInputInstance, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { FormScroll } from '@/shell/layout/FormScroll';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { toggled } from '@/state/toggled';
import { FieldHead } from '../parts/FieldHead';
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
            <AppText variant="caption" weight="heavy" color="accent" style={styles.brand}>
              KORVEX
            </AppText>
            <AppText phrase="Crea tu perfil" role="heading" variant="display" style={styles.title} />
            <AppText phrase="Haz que tu espacio se sienta tuyo." color="secondaryText" style={styles.subtitle} />
          </View>
          <View style={[styles.step, { backgroundColor: theme.accentTint }]}>
            <AppText phrase="1 de 2" variant="caption" weight="bold" color="accent" />
          </View>
        </View>
        <PictureCard
          photo={draft.photo}
          banner={draft.banner}
          isPhotoArriving={profile.isPhotoArriving}
          isBannerArriving={profile.isBannerArriving}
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
            <AppText phrase={problem.message} role="alert" variant="note" color="dangerText" centered />
          )}
          <PrimaryButton
            title="Continuar"
            iconEnd="arrow-forward"
            busy={saving}
            busyTitle="Guardando..."
            onPress={profile.save}
          />
          <AppText
            phrase="Podrás cambiar esta información después desde tu perfil."
            variant="caption"
            color="secondaryText"
            centered
          />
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
  brand: { letterSpacing: 2 },
  title: { marginTop: 6, letterSpacing: -0.5 },
  subtitle: { marginTop: 4 },
  step: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 14 },
  end: { gap: 12 },
});
