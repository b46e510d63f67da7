import { View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { useMe } from '@/services/people/me';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { WhenLoaded } from '@/shell/feedback/LoadState';
import { Card } from '../kit/Card';
import { NoteBox } from '../kit/NoteBox';
import { Intro, SettingsPage } from '../kit/SettingsPage';
import { TextBlock } from '../kit/textRows';
import { usePrivateProfile } from './usePrivateProfile';

export function AccountPrivacyScreen() {
  const t = useKeyedText();
  return (
    <SettingsPage title={t('account_privacy_title')}>
      <WhenLoaded load={useMe()}>{(me) => <PrivacySetting stored={me?.privateProfile === true} />}</WhenLoaded>
    </SettingsPage>
  );
}

function PrivacySetting({ stored }: { stored: boolean }) {
  const t = useKeyedText();
  const { isPrivate, saving, outcome, change } = usePrivateProfile(stored);
  return (
    <>
      <Intro
        icon="shield-checkmark-outline"
        title={t('account_privacy_intro_title')}
        text={t('account_privacy_intro_text')}
      />
      <Card>
        <SwitchRow
          plain
          icon={isPrivate ? 'lock-closed-outline' : 'globe-outline'}
          title={asWritten(t('private_profile'))}
          hint={asWritten(t(isPrivate ? 'private_profile_enabled' : 'private_profile_disabled'))}
          value={isPrivate}
          onChange={change}
          busy={saving}
        />
      </Card>
      <Card>
        <TextBlock icon="eye-outline" text={t('private_profile_info')} />
        <TextBlock icon="person-add-outline" text={t('private_profile_requests_info')} />
      </Card>
      <View aria-live="polite">
        {outcome === 'saved' && (
          <NoteBox icon="checkmark-circle" text={t(isPrivate ? 'account_now_private' : 'account_now_public')} />
        )}
        {outcome === 'failed' && <NoteBox icon="alert-circle" text={t('privacy_save_error')} isError />}
      </View>
    </>
  );
}
