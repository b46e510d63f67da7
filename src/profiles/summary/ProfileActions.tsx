import { useRouter } from 'expo-router';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { logFailure } from '@/platform/errorCode';
import { useFollow } from '@/services/follows/useFollow';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { share } from '@/shell/dialogs/share';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import { profileLink } from '../profileLink';
import { USER_SEARCH } from './ownerActions';

/** The owner's buttons: edit, share, find people. */
export function ProfileActions({ uid }: { uid: string }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const router = useRouter();
  const square = { ...styles.button, width: 48, borderColor: theme.border };
  return (
    <View style={styles.line}>
      <Tap
        label={t('edit_profile')}
        onPress={() => router.push('/edit-profile')}
        style={[styles.button, styles.edit, { backgroundColor: theme.field, borderColor: theme.border }]}
      >
        <AppText variant="note" weight="semibold" centered>
          {t('edit_profile')}
        </AppText>
      </Tap>
      <ShareButton uid={uid} style={square} />
      <IconButton icon="person-add-outline" label="Usuarios" onPress={() => router.push(USER_SEARCH)} style={square} />
    </View>
  );
}

/** A visitor's buttons: follow, share, report. */
export function ProfileQuickActions({ uid }: { uid: string }) {
  const { theme } = useTheme();
  return (
    <View style={styles.line}>
      <ProfileFollowButton uid={uid} />
      <ShareButton uid={uid} style={{ ...styles.button, width: 36, height: 32, borderColor: theme.border }} />
      <ContentSafetyMenu triggerVariant="flag" target={{ kind: 'profile', id: uid }} ownerId={uid} />
    </View>
  );
}

const NOT_FOLLOWING = { backgroundColor: VESK_PRIMARY, borderColor: VESK_PRIMARY, color: ON_FILL };
const FOLLOWING = {
  light: { backgroundColor: '#F5F0FF', borderColor: '#DCCDF7', color: '#5B21B6' },
  dark: { backgroundColor: '#291D3F', borderColor: '#654B8B', color: '#CEBAFF' },
};

function ProfileFollowButton({ uid }: { uid: string }) {
  const t = useKeyedText();
  const { resolvedMode } = useTheme();
  const { isFollowing, isBusy, setFollowing } = useFollow(uid);
  const { color, ...surface } = isFollowing ? FOLLOWING[resolvedMode] : NOT_FOLLOWING;
  const title = t(isFollowing ? 'following_button' : 'follow_button');
  const press = () => setFollowing(!isFollowing).catch((error: unknown) => logFailure('PROFILE FOLLOW', error));
  return (
    <Tap label={title} busy={isBusy} onPress={press} style={[styles.button, styles.follow, surface]}>
      {isBusy ? (
        <VeskLoader size={18} color={color} />
      ) : (
        <Icon name={isFollowing ? 'checkmark-circle' : 'person-add-outline'} size={18} color={color} />
      )}
      <AppText variant="note" weight="semibold" numberOfLines={1} style={[styles.shrinks, { color }]}>
        {title}
      </AppText>
    </Tap>
  );
}

function ShareButton({ uid, style }: { uid: string; style: ViewStyle }) {
  const t = useKeyedText();
  const press = () => {
    const url = profileLink(uid);
    return share({ message: uiText('Mira este perfil 👇 {{value0}}', { value0: url }), url });
  };
  return <IconButton icon="share-outline" label={asWritten(t('share'))} onPress={press} style={style} />;
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, width: '100%', maxWidth: 360 },
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: 8, borderWidth: 1 },
  edit: { flex: 1, minHeight: 40, paddingHorizontal: 12 },
  follow: { flexDirection: 'row', flexShrink: 1, gap: 7, minWidth: 132, minHeight: 32, paddingHorizontal: 12 },
  shrinks: { flexShrink: 1 },
});
