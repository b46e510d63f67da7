/*
 * Draws the bottom bar of the publish screen: a line of text, the publish button and, while an
 * upload reports its share, a thin bar along the top edge. The text is worked out anew at each
 * render: a running step comes first, then the form's first gap, then the problem handed in, and
 * last the message that all is ready. The button goes by the gap and the disabled prop, so a
 * problem alone changes the text without blocking the press.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { firstGap, type PublishForm } from './publishForm';
import { GAP_HINTS, stepText } from './publishTexts';
import type { PublishProgress } from './usePublishing';

interface Props {
  form: PublishForm;
  /** Why this video can't be published. */
  problem?: string;
  disabled: boolean;
  /**
   * Null while nothing is being published. Its sent is read as a percentage and may be undefined,
   * as in a step without an upload; then neither bar nor number is drawn, but the button stays
   * busy.
   */
  progress: PublishProgress | null;
  onPublish: () => Promise<void>;
}

/** Says what is still missing, and later how far the upload has come. */
export function PublishFooter({ form, problem, disabled, progress, onPublish }: Props) {
  const { theme } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const gap = firstGap(form);
  // A gap hides the problem, because it is what blocks the button. With no video and the title
  // "Go", firstGap gives 'video', so only that hint shows until a video is there.
  const missing = gap ? GAP_HINTS[gap] : problem;
  const hint = progress ? stepText(progress.step, form.isShort) : (missing ?? 'Todo listo para publicar');
  return (
    <View
      style={[
        styles.footer,
        { paddingBottom: Math.max(bottom, 12), backgroundColor: theme.background, borderColor: theme.border },
      ]}
    >
      {progress?.sent !== undefined && <SentBar percent={progress.sent} label={uiText(hint)} />}
      <View style={styles.column}>
        <View style={styles.line}>
          <AppText phrase={hint} aria-live="polite" variant="note" color="secondaryText" centered style={styles.hint} />
          {progress?.sent !== undefined && (
            <AppText variant="note" weight="bold" style={styles.percent}>{`${progress.sent} %`}</AppText>
          )}
        </View>
        <PrimaryButton
          title="Publicar"
          label={form.isShort ? 'Publicar short' : 'Publicar video'}
          icon="cloud-upload-outline"
          busyTitle="Publicando..."
          disabled={disabled || gap !== null}
          busy={progress !== null}
          onPress={onPublish}
        />
      </View>
    </View>
  );
}

/**
 * Uses percent unclamped, both as the width and as the announced value, so callers must keep it
 * within 0 to 100. The label has to be translated already, as aria-label takes plain text.
 */
function SentBar({ percent, label }: { percent: number; label: string }) {
  const { theme } = useTheme();
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={[styles.bar, { backgroundColor: theme.border }]}
    >
      <View style={[styles.sent, { width: `${percent}%`, backgroundColor: theme.primary }]} />
    </View>
  );
}

/**
 * Tabular digits are equally wide, so the centred line doesn't jitter while the percentage climbs
 * from 11 to 12.
 */
const styles = StyleSheet.create({
  footer: { paddingHorizontal: 20, paddingTop: 10, borderTopWidth: StyleSheet.hairlineWidth },
  column: { width: '100%', maxWidth: 720, alignSelf: 'center', gap: 10 },
  line: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  hint: { flexShrink: 1 },
  percent: { fontVariant: ['tabular-nums'] },
  // On the edge: nothing moves when it appears.
  bar: { position: 'absolute', top: -1, left: 0, right: 0, height: 4 },
  sent: { height: 4, borderTopRightRadius: 2, borderBottomRightRadius: 2 },
});
