import { StyleSheet } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { useGoBack } from '@/shell/controls/useGoBack';
import { MenuSection } from '../kit/MenuSection';
import { NoteBox } from '../kit/NoteBox';
import { Intro, SettingsPage } from '../kit/SettingsPage';
import { CrossedRow } from '../kit/textRows';
import { useDeleteAccount } from './useDeleteAccount';

/** Darker than the theme's red, so that white text on it is readable. */
const DELETE_RED = '#C42F47';

export function DeleteAccountScreen() {
  const t = useKeyedText();
  const goBack = useGoBack('/menu');
  const { deleting, busy, confirmDeletion } = useDeleteAccount();
  return (
    <SettingsPage title={t('delete_account')} busy={busy}>
      <Intro icon="trash-outline" title={t('delete_permanent')} text={t('delete_description')} destructive />
      <MenuSection title={t('delete_what_happens')} keepsCase>
        <CrossedRow text={t('delete_point_1')} />
        <CrossedRow text={t('delete_point_2')} />
        <CrossedRow text={t('delete_point_3')} />
        <CrossedRow text={t('delete_point_4')} />
      </MenuSection>
      <NoteBox text={t('delete_info')} />
      <PrimaryButton
        icon="trash-outline"
        title={asWritten(t('delete_button'))}
        // Not returned: the button would say "deleting" while the questions are still open.
        onPress={() => void confirmDeletion()}
        busy={deleting}
        busyTitle={t('delete_processing')}
        disabled={busy}
        style={styles.delete}
      />
      <SecondaryButton title={asWritten(t('delete_keep_account'))} onPress={goBack} disabled={busy} />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({ delete: { backgroundColor: DELETE_RED, borderColor: DELETE_RED } });
