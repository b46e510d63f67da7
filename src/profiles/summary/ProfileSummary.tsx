import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { textOf } from '@/records/fields';
import type { UserRecord } from '@/records/user';
import { ProfileActions, ProfileQuickActions } from './ProfileActions';
import { ProfileAvatar } from './ProfileAvatar';
import { ProfileBanner } from './ProfileBanner';
import { ProfileBio } from './ProfileBio';
import { ProfileHeader } from './ProfileHeader';
import { ProfileMetadata } from './ProfileMetadata';
import { ProfileStats } from './ProfileStats';

const WIDE_WINDOW = 720;
const BANNER_INSET = 8;

interface ProfileSummaryProps {
  user: UserRecord;
  contentCount: number | undefined;
  isMyProfile: boolean;
}

/** The top of every profile, from the banner to the line with the country. */
export const ProfileSummary = memo(function ProfileSummary({ user, contentCount, isMyProfile }: ProfileSummaryProps) {
  const { width } = useWindowDimensions();
  const isWide = width >= WIDE_WINDOW;
  const bio = textOf(user.biografia);
  return (
    <View testID="profile-summary">
      <View style={styles.banner}>
        <ProfileBanner banner={user.banner_url} height={isWide ? 216 : (width - 2 * BANNER_INSET) / 3} />
      </View>
      <View style={[styles.body, { paddingHorizontal: isWide ? 24 : 18 }]}>
        <View style={styles.avatar}>
          <ProfileAvatar user={user} size={88} />
        </View>
        <ProfileHeader user={user} />
        <ProfileStats user={user} contentCount={contentCount} isMyProfile={isMyProfile} />
        {isMyProfile ? <ProfileActions uid={user.id} /> : <ProfileQuickActions uid={user.id} />}
        {/* Another text starts collapsed. */}
        <ProfileBio key={bio} biografia={bio} />
        <ProfileMetadata user={user} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  banner: { marginHorizontal: BANNER_INSET },
  body: { alignItems: 'center', gap: 10, paddingBottom: 12 },
  avatar: { marginTop: -18 },
});
