import { type Ref, useId, useRef } from 'react';
import { type HostInstance, StyleSheet, Text, View } from 'react-native';
import { type AlertButton, answerAlert, escapeAlert, type PendingAlert } from '@/platform/window/alertQueue';
import { Tap } from '../controls/Tap';
import { DANGER } from '../theme/palettes';
import { useTheme } from '../theme/useTheme';
import { useDialogFocus } from './useDialogFocus';

/** An alert of the app's own, for where the system has none. */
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
        <Text id={`${id}-title`} style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
        {message !== '' && (
          <Text id={`${id}-message`} style={[styles.message, { color: theme.secondaryText }]}>
            {message}
          </Text>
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
  /** The only way onwards is filled with colour. */
  main: boolean;
  grow: boolean;
  onPress: () => void;
  ref?: Ref<HostInstance>;
}

function AlertAction({ button, main, grow, onPress, ref }: AlertActionProps) {
  const { theme } = useTheme();
  const destructive = button.style === 'destructive';
  const text = button.text;
  const fill = destructive ? (main ? DANGER : theme.dangerTint) : main ? theme.primary : theme.field;
  const color = main ? '#FFFFFF' : destructive ? theme.dangerText : theme.text;
  return (
    <Tap
      ref={ref}
      label={text}
      onPress={onPress}
      style={[styles.action, grow && styles.grow, { backgroundColor: fill }]}
    >
      <Text style={[styles.actionText, { color }]}>{text}</Text>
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
  backdrop: { position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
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
  title: { fontSize: 18, lineHeight: 24, fontWeight: '700', textAlign: 'center' },
  message: { marginTop: 8, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  actions: { marginTop: 20, gap: 8 },
  row: { flexDirection: 'row' },
  grow: { flex: 1 },
  action: { minHeight: 46, paddingHorizontal: 12, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  actionText: { fontSize: 15, lineHeight: 20, fontWeight: '700', textAlign: 'center' },
});
