/*
 * Shows a message as an alert with an optional button under it, and takes no space at all while
 * the text is empty.
 */
import { View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useAuthAppearance } from './authAppearance';

interface Props {
  text: string;
  /** What the person can do about it. */
  action?: string | undefined;
  busy?: boolean;
  /**
   * The button needs both this and the action text; with one of them missing only the message is
   * shown.
   */
  onAction?: () => void;
}

export function AuthNotice({ text, action, busy = false, onAction }: Props) {
  const { styles } = useAuthAppearance();
  // Must stay below the hook, which has to run on every render, even those that show nothing.
  if (!text) return null;
  return (
    <View style={styles.notice}>
      <AppText phrase={text} role="alert" variant="note" style={styles.noticeText} />
      {action && onAction && (
        <Tap label={uiText(action)} disabled={busy} onPress={onAction}>
          <AppText phrase={action} variant="note" weight="bold" style={styles.resend} />
        </Tap>
      )}
    </View>
  );
}
