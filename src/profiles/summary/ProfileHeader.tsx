import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { languageInfo } from '@/i18n/languages';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { nameOf } from '@/records/readers';
import type { UserFields } from '@/records/user';
import { AppText } from '@/shell/text/AppText';
import { AccountVerificationBadge } from '@/widgets/people/VerifiedBadge';
import { handleOf } from '../userFields';
import { Fact } from './Fact';
import { joinedText } from './profileFacts';

/** The name with its badge, and below it the username and the month of joining. */
export function ProfileHeader({ user }: { user: UserFields }) {
  const { locale } = languageInfo(useUiLanguage());
  const joined = useMemo(() => joinedText(user, locale), [user, locale]);
  const handle = handleOf(user);
  return (
    <View style={styles.header}>
      <View style={[styles.line, styles.name]}>
        <AppText role="heading" variant="title" numberOfLines={2} centered style={styles.shrinks}>
          {nameOf(user) || uiText('Usuario')}
        </AppText>
        <AccountVerificationBadge user={user} size={18} />
      </View>
      <View style={styles.line}>
        {handle !== '' && (
          <AppText variant="note" color="secondaryText" numberOfLines={1} style={styles.shrinks}>
            {handle}
          </AppText>
        )}
        {joined !== '' && <Fact icon="calendar-outline">{joined}</Fact>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { alignSelf: 'stretch', gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
  name: { gap: 6 },
  shrinks: { flexShrink: 1 },
});
