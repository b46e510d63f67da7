/*
 * Puts together the page where a user looks at frames and equips one. `useFrames` owns the loaded
 * record and the selection; the card and the grid receive both and report back through
 * `handleEquipFrame` and `selectFrame`. A tap in the grid changes only the selection, and the
 * button on the card then saves it. The gift window is independent of all this and has its own
 * state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { IconButton } from '@/shell/controls/IconButton';
import { showAlert } from '@/shell/dialogs/showAlert';
import { WhenLoaded } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { CentredHeader } from '../kit/CentredHeader';
import { MAX_XP } from '../rewardState';
import { EquippedCard } from './EquippedCard';
import { FrameGrid } from './FrameGrid';
import { RewardModal } from './RewardModal';
import { useFrames } from './useFrames';
import { XPProgressBar } from './XPProgressBar';

/**
 * Needs nothing from the component, so it stands outside and isn't created again on each render.
 */
const showHelp = () =>
  showAlert('Sistema de Marcos', 'Selecciona un marco desbloqueado y pulsa Cambiar marco para equiparlo.');

export function FramesScreen() {
  const t = useKeyedText();
  // `selectedFrame` comes from the hook and not from the loaded value, because it changes with
  // taps that are not saved yet. Once a save has updated the loaded frame the two are equal again,
  // and the card stops offering a change.
  const { load, selectedFrame, selectFrame, handleEquipFrame } = useFrames();
  // Starts as true, so the window opens each time the screen is mounted. Closing it is remembered
  // only as long as the screen stays mounted.
  const [isGiftShown, setGiftShown] = useState(true);
  const help = <IconButton icon="help-circle-outline" label="Ayuda" onPress={showHelp} filled />;
  return (
    <Page header={<CentredHeader title="Marcos" end={help} />} scrolls contentStyle={styles.column}>
      <Labels />
      <WhenLoaded load={load}>
        {({ name, level, xp, equippedFrame }) => (
          <>
            <EquippedCard
              name={name}
              level={level}
              frame={equippedFrame}
              isChanging={selectedFrame !== equippedFrame}
              onEquip={handleEquipFrame}
            />
            <XPProgressBar level={level} xp={xp} maxXp={MAX_XP} />
            <FrameGrid
              currentLevel={level}
              equippedFrame={equippedFrame}
              selectedFrame={selectedFrame}
              onSelectFrame={selectFrame}
            />
          </>
        )}
      </WhenLoaded>
      <RewardModal
        visible={isGiftShown}
        onClose={() => setGiftShown(false)}
        type="gift"
        title="🎁 Regalo Diario"
        reward={asWritten(t('daily_gift_coming_soon'))}
      />
    </Page>
  );
}

/**
 * Two captions that look like tabs but take no presses. Both have a bottom border of 2 points,
 * transparent unless coloured, so the accent under the first doesn't push its text out of line
 * with the second.
 */
function Labels() {
  const { theme } = useTheme();
  return (
    <View style={[styles.labels, { borderColor: theme.border }]}>
      <View style={[styles.label, { borderColor: theme.accent }]}>
        <AppText variant="callout" weight="bold" color="accent" phrase="Mis marcos" centered />
      </View>
      <View style={styles.label}>
        <AppText variant="callout" weight="semibold" color="secondaryText" phrase="Colección" centered />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12, paddingTop: 4 },
  labels: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth },
  label: { flex: 1, paddingVertical: 8, borderBottomWidth: 2, borderColor: 'transparent' },
});
