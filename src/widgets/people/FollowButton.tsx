import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { useFollow, type WriteFollow } from '@/services/follows/useFollow';
import { Tap } from '@/shell/controls/Tap';
import { showFailure } from '@/shell/feedback/toast';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

interface FollowButtonProps {
  uid: string;
  /** What a screen reader says instead of the button's text, translated. */
  labelFor?: (isFollowing: boolean) => string;
  /** Replaces the usual way to store a follow. */
  write?: WriteFollow;
  /** The change is stored. */
  onChanged?: (isFollowing: boolean) => void;
  /** Replaces the usual toast. */
  onFailure?: (error: unknown, wanted: boolean) => void;
  /** A plus or a check mark stands before the text. */
  withIcon?: boolean;
  /** The button lies over a video or a picture. */
  overMedia?: boolean;
  style?: StyleProp<ViewStyle>;
}

export const showFollowFailure = (error: unknown) =>
  showFailure('FOLLOW', error, 'No se pudo actualizar el seguimiento.');

/** "Seguir" or "Siguiendo". All buttons for one person share their state. Renders nothing for the signed-in user. */
export function FollowButton({
  uid,
  labelFor,
  write,
  onChanged,
  onFailure = showFollowFailure,
  withIcon,
  overMedia,
  style,
}: FollowButtonProps) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { isFollowing, isMe, isBusy, setFollowing } = useFollow(uid, write);
  if (isMe || !uid) return null;

  const title = t(isFollowing ? 'following_button' : 'follow_button');
  const color = isFollowing && !overMedia ? 'text' : 'onFill';
  const wanted = !isFollowing;
  // The promise isn't returned: a reused list row must not stay busy for the person whom it showed before.
  const press = () => {
    setFollowing(wanted).then(
      () => onChanged?.(wanted),
      (error: unknown) => onFailure(error, wanted),
    );
  };
  return (
    <Tap
      label={labelFor?.(isFollowing) ?? title}
      busy={isBusy}
      onPress={press}
      style={[
        styles.button,
        { backgroundColor: isFollowing ? theme.field : theme.primary },
        isFollowing && overMedia && styles.overMedia,
        style,
      ]}
    >
      {withIcon && <Icon name={isFollowing ? 'checkmark' : 'add'} size={17} color={theme[color]} />}
      <AppText variant="callout" weight="bold" color={color} numberOfLines={1}>
        {title}
      </AppText>
    </Tap>
  );
}

const styles = StyleSheet.create({
  overMedia: { backgroundColor: SCRIM, borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.4)' },
  button: {
    flexDirection: 'row',
    gap: 4,
    minWidth: 88,
    minHeight: 38,
    paddingHorizontal: 14,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
