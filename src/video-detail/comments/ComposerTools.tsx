import { Keyboard, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { DraftProps } from './DraftParts';
import { PremiumEmoji } from './PremiumEmoji';
import { PREMIUM_EMOJIS } from './premiumEmojis';

const QUICK_EMOJIS = ['💜', '🔥', '😂', '👏', '😍', '🙌', '🎵', '✨'];

/** The strip below the text field. An edit changes only the text, so it gets the quick emojis alone. */
export function ComposerTools({ draft: { edited, isPanelOpen, busy }, composer }: DraftProps) {
  const { theme } = useTheme();
  const togglePanel = () => {
    Keyboard.dismiss();
    composer.draft.update({ isPanelOpen: !isPanelOpen });
  };
  const tool = [styles.tool, busy && styles.dimmed];
  return (
    <View style={styles.strip}>
      {!edited && (
        <>
          <IconButton
            icon="image-outline"
            label="Añadir imagen"
            disabled={busy}
            onPress={() => composer.pick('image')}
            style={styles.tool}
          />
          <Tap label={uiText('Añadir GIF')} disabled={busy} onPress={() => composer.pick('gif')} style={tool}>
            <AppText variant="note" weight="heavy">
              {'GIF'}
            </AppText>
          </Tap>
          <IconButton
            icon={isPanelOpen ? 'sparkles' : 'sparkles-outline'}
            label="Emojis prémium"
            color={theme.accent}
            disabled={busy}
            onPress={togglePanel}
            style={styles.tool}
          />
          <View style={[styles.divider, { backgroundColor: theme.border }]} />
        </>
      )}
      <SideScroller keyboardShouldPersistTaps="always">
        {QUICK_EMOJIS.map((emoji) => (
          <Tap key={emoji} label={emoji} disabled={busy} onPress={() => composer.append(emoji)} style={tool}>
            <AppText variant="title" weight="regular">
              {emoji}
            </AppText>
          </Tap>
        ))}
      </SideScroller>
    </View>
  );
}

export function EmojiPanel({ draft: { emojiId, busy }, composer }: DraftProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.panel, { backgroundColor: theme.field }]}>
      <View style={styles.heading}>
        <Icon name="sparkles" size={14} color={theme.accent} />
        <AppText phrase="Emojis prémium" variant="note" weight="bold" />
      </View>
      <View style={styles.emojis}>
        {PREMIUM_EMOJIS.map(({ id, title }) => (
          <Tap
            key={id}
            label={`${uiText(title)} · ${uiText('Emojis prémium')}`}
            aria-pressed={id === emojiId}
            disabled={busy}
            onPress={() => composer.draft.update({ emojiId: id, isPanelOpen: false })}
            style={[
              styles.emoji,
              { backgroundColor: theme.card, borderColor: id === emojiId ? theme.accent : theme.card },
            ]}
          >
            <PremiumEmoji id={id} size={48} />
          </Tap>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', marginLeft: -6, marginRight: -16 },
  tool: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.45 },
  divider: { width: 1, height: 22, marginHorizontal: 4 },
  panel: { gap: 8, marginBottom: 6, padding: 12, borderRadius: 18 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  emojis: { flexDirection: 'row', gap: 8 },
  emoji: { flex: 1, alignItems: 'center', paddingVertical: 6, borderRadius: 14, borderWidth: 1.5 },
});
