import { type Ref, useId, useRef } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { type AlertButton, answerAlert, escapeAlert, type PendingAlert } from '@/platform/window/alertQueue';
import { Tap } from '../controls/Tap';
import { AppText } from '../text/AppText';
import { DANGER_FILL, ON_FILL, SCRIM } from '../theme/palettes';
import { useTheme } from '../theme/useTheme';
import { useDialogFocus } from './useDialogFocus';

/** The alert dialog for browsers, which have no suitable one. */
export function AlertDialog({ alert }: { alert: PendingAlert }) {
  const { title, message, buttons, options } = alert;
  const { theme } = useTheme();
  const dialog = useRef<HostInstance>(null);
  const safest = useRef<HostInstance>(null);
  const id = useId();
  useDialogFocus(dialog, () => escapeAlert(alert), safest);

  // Side by side "cancel" stands first, in a list last.
  const sideBySide = buttons.length === 2 && buttons.every(({ text }) => text.length <= 14);
  const cancel = buttons.filter(({ style }) => style === 'cancel');
  const others = buttons.filter(({ style }) => style !== 'cancel');
  const ordered = sideBySide ? [...cancel, ...others] : [...others, ...cancel];
  const first = cancel[0] ?? ordered[0];
  return (
    <View style={styles.layer}>
      <View style={styles.backdrop} onPointerUp={() => options.cancelable && answerAlert(alert, null)} />
      <View
        ref={dialog}
        role="alertdialog"
        aria-modal
        aria-labelledby={`${id}-title`}
        aria-describedby={message ? `${id}-message` : undefined}
        tabIndex={-1}
        style={[styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}
      >
        <AppText id={`${id}-title`} variant="heading" centered style={styles.title}>
          {title}
        </AppText>
        {message !== '' && (
          <AppText id={`${id}-message`} variant="callout" color="secondaryText" centered style={styles.message}>
            {message}
          </AppText>
        )}
        <View style={[styles.actions, sideBySide && styles.row]}>
          {ordered.map((button) => (
            <AlertAction
              key={buttons.indexOf(button)}
              ref={button === first ? safest : undefined}
              button={button}
              main={others.length === 1 && button.style !== 'cancel'}
              grow={sideBySide}
              onPress={() => answerAlert(alert, button)}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

interface AlertActionProps {
  button: AlertButton;
  /** The only button besides "cancel", which is highlighted. */
  main: boolean;
  grow: boolean;
  onPress: () => void;
  ref?: Ref<HostInstance>;
}

function AlertAction({ button, main, grow, onPress, ref }: AlertActionProps) {
  const { theme } = useTheme();
  const destructive = button.style === 'destructive';
  const text = button.text;
  const fill = destructive ? (main ? DANGER_FILL : theme.dangerTint) : main ? theme.primary : theme.field;
  const color = main ? ON_FILL : destructive ? theme.dangerText : theme.text;
  return (
    <Tap
      ref={ref}
      label={text}
      onPress={onPress}
      style={[styles.action, grow && styles.grow, { backgroundColor: fill }]}
    >
      <AppText weight="bold" centered style={{ color }}>
        {text}
      </AppText>
    </Tap>
  );
}

const styles = StyleSheet.create({
  // Above everything else of its window, the boot overlay included.
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000000,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
  },
  backdrop: { position: 'absolute', inset: 0, backgroundColor: SCRIM },
  card: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '100%',
    padding: 20,
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: '0 16px 48px rgba(0, 0, 0, 0.35)',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  title: { fontSize: 18, lineHeight: 24 },
  message: { marginTop: 8 },
  actions: { marginTop: 20, gap: 8 },
  row: { flexDirection: 'row' },
  grow: { flex: 1 },
  action: { minHeight: 46, paddingHorizontal: 12, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
});
