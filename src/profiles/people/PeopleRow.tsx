import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { avatarByName } from '@/platform/buildSettings';
import { logFailure } from '@/platform/errorCode';
import { firstPicture } from '@/records/displayImage';
import { nameOf, PICTURES } from '@/records/readers';
import type { UserRecord } from '@/records/user';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { FollowButton } from '@/widgets/people/FollowButton';
import { PersonRow } from '@/widgets/people/PersonRow';
import { useProfilePage } from '@/widgets/people/useOpenProfile';
import { handleOf } from '../userFields';
import { writeListFollow } from './writeListFollow';

function useRowTexts(person: UserRecord) {
  const t = useKeyedText();
  const name = nameOf(person) || t('user');
  const picture = firstPicture(person, PICTURES.menu) ?? avatarByName(name);
  return { name, picture, user: person, lines: [handleOf(person) || '@user'] };
}

const logFollowFailure = (error: unknown) => logFailure('TOGGLE FOLLOW', error);

/** Somebody with a follow button. */
export const FollowItem = memo(function FollowItem({ person }: { person: UserRecord }) {
  return (
    <PersonRow
      {...useRowTexts(person)}
      href={useProfilePage(person.id)}
      end={<FollowButton uid={person.id} write={writeListFollow} onFailure={logFollowFailure} />}
    />
  );
});

/** A friend: the whole row opens the profile. */
export const FriendItem = memo(function FriendItem({ person }: { person: UserRecord }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const texts = useRowTexts(person);
  const label = (
    <View style={[styles.label, { backgroundColor: theme.accentTint }]}>
      <AppText variant="caption" weight="bold" color="accent">
        {t('view_full_profile')}
      </AppText>
    </View>
  );
  return (
    <Tap label={texts.name} namedByContent href={useProfilePage(person.id)}>
      <PersonRow {...texts} end={label} />
    </Tap>
  );
});

const styles = StyleSheet.create({ label: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 12 } });
