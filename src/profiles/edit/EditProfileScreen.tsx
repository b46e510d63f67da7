import { StyleSheet, View } from 'react-native';
import { observeEditableProfile } from '@/accounts/profile/profileSetup';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import type { UserFields } from '@/records/user';
import { useLive } from '@/services/data/useLive';
import { PrimaryButton } from '@/shell/controls/Button';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { LoadingState } from '@/shell/feedback/LoadState';
import { Icon } from '@/shell/icons/Icon';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { loadedValue } from '@/state/load';
import { ProfileFields } from './ProfileFields';
import { ProfilePreview } from './ProfilePreview';
import { useEditProfile } from './useEditProfile';

export function EditProfileScreen() {
  const t = useKeyedText();
  const { theme } = useTheme();
  const record = useLive<UserFields>(['editable profile'], (deliver, fail, uid) =>
    observeEditableProfile(uid, deliver, fail),
  );
  const user = loadedValue(record);
  const editor = useEditProfile(user ?? {});
  const frame = { title: asWritten(t('edit_profile')), fallback: '/profile' } as const;

  if (!user) {
    return (
      <Page {...frame}>
        {record.state === 'error' ? (
          <EmptyState
            icon="cloud-offline-outline"
            title="No se pudo cargar tu perfil. Inténtalo de nuevo."
            action={{ title: 'Volver a intentar', onPress: record.retry }}
          />
        ) : (
          <LoadingState />
        )}
      </Page>
    );
  }

  const saving = { onPress: editor.save, busy: editor.isBusy };
  return (
    <Page
      {...frame}
      scrolls
      busy={editor.isBusy}
      end={<PrimaryButton title={asWritten(t('save'))} {...saving} style={styles.save} />}
    >
      <ProfilePreview user={user} editor={editor} />
      <AppText role="heading" variant="caption" weight="bold" color="secondaryText" style={styles.section}>
        {t('profile_information')}
      </AppText>
      <ProfileFields editor={editor} />
      <View style={styles.note}>
        <Icon name="information-circle-outline" size={18} color={theme.secondaryText} />
        <AppText variant="note" color="secondaryText" style={styles.noteText}>
          {t('edit_profile_info')}
        </AppText>
      </View>
      <PrimaryButton icon="checkmark" title={asWritten(t('save_changes'))} busyTitle={t('saving')} {...saving} />
    </Page>
  );
}

const styles = StyleSheet.create({
  save: { minHeight: 40, paddingVertical: 0, paddingHorizontal: 16 },
  section: { textTransform: 'uppercase', letterSpacing: 0.6 },
  note: { flexDirection: 'row', gap: 8 },
  noteText: { flex: 1 },
});
