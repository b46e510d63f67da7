import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { COLLECTIONS } from '@/records/collections';
import { nameOf } from '@/records/readers';
import { useLiveRecord } from '@/services/data/useLive';
import { useUid } from '@/services/session';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { FailedState } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { loadedValue } from '@/state/load';
import { ProfileContent } from './ProfileContent';
import { ProfileTopBar } from './ProfileTopBar';

interface ProfileScreenProps {
  uid: string;
  /** What lies over the lower edge of the page. */
  bottomRoom: number;
}

/** Who somebody is and what they made. It follows their record live. */
export function ProfileScreen({ uid, bottomRoom }: ProfileScreenProps) {
  const isMyProfile = useUid() === uid;
  const record = useLiveRecord(COLLECTIONS.users, uid);
  const user = loadedValue(record);
  const [scrolled] = useState(() => new Animated.Value(0));

  return (
    <Page header={<ProfileTopBar name={user ? nameOf(user) : ''} isMyProfile={isMyProfile} scrolled={scrolled} />}>
      {user ? (
        <ProfileContent user={user} isMyProfile={isMyProfile} scrolled={scrolled} bottomRoom={bottomRoom} />
      ) : (
        <View style={styles.middle}>
          {record.state === 'error' && <FailedState retry={record.retry} />}
          {user === null && !isMyProfile && <ProfileUserNotFound />}
        </View>
      )}
    </Page>
  );
}

function ProfileUserNotFound() {
  const t = useKeyedText();
  return (
    <EmptyState
      icon="person-outline"
      title={asWritten(t('profile_user_not_found'))}
      text={asWritten(t('profile_user_not_found_description'))}
    />
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, justifyContent: 'center' } });
