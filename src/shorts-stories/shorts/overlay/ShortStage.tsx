import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Picture } from '@/shell/media/Picture';
import { PausedSign } from '../../PausedSign';

const SHADE = {
  colors: ['rgba(0, 0, 0, 0.65)', 'transparent', 'transparent', 'rgba(0, 0, 0, 0.9)'],
  locations: [0, 0.24, 0.53, 1],
} as const;

interface ShortStageProps {
  cover: string | undefined;
  paused: boolean;
  onTap: () => void;
  /** The video. */
  children: ReactNode;
}

/** The video over its cover, the area that pauses it, and the shade under the texts. */
export function ShortStage({ cover, paused, onTap, children }: ShortStageProps) {
  return (
    <>
      <Picture source={cover} contentFit="contain" transition={0} fallback={null} style={StyleSheet.absoluteFill} />
      {children}
      <Pressable
        role="button"
        aria-label={uiText(paused ? 'Reproducir short' : 'Pausar short')}
        onPress={onTap}
        style={styles.area}
      >
        <LinearGradient {...SHADE} style={StyleSheet.absoluteFill} />
        {paused && <PausedSign size={82} />}
      </Pressable>
    </>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', userSelect: 'none' },
});
