import Bookmark from 'lucide-react-native/icons/bookmark';
import Heart from 'lucide-react-native/icons/heart';
import Photo from 'lucide-react-native/icons/image';
import Lock from 'lucide-react-native/icons/lock';
import SquarePlay from 'lucide-react-native/icons/square-play';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { FittedText } from '@/shell/text/FittedText';
import { useTheme } from '@/shell/theme/useTheme';
import { PROFILE_SECTIONS, type ProfileSection } from '../profileSections';

type Glyph = ComponentType<{ size: number; color: string; strokeWidth: number }>;

const TABS: Record<ProfileSection, { label: string; Glyph: Glyph }> = {
  grid: { label: 'Videos', Glyph: SquarePlay },
  shorts: { label: 'Shorts', Glyph: ShortsIcon },
  photos: { label: 'Fotos', Glyph: Photo },
  saved: { label: 'Guardados', Glyph: Bookmark },
  private: { label: 'Privados', Glyph: Lock },
  likes: { label: 'Me gusta', Glyph: Heart },
};

interface ProfileTabsProps {
  activeTab: ProfileSection;
  /** Also called for the tab that is chosen already. */
  setActiveTab: (tab: ProfileSection) => unknown;
}

export function ProfileTabs({ activeTab, setActiveTab }: ProfileTabsProps) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View role="tablist" style={[styles.bar, { borderColor: theme.border }]}>
      {PROFILE_SECTIONS.map((key) => {
        const { label, Glyph } = TABS[key];
        const isChosen = key === activeTab;
        const color = isChosen ? 'accent' : 'secondaryText';
        return (
          <Tap
            key={key}
            role="tab"
            label={uiText(label)}
            aria-selected={isChosen}
            onPress={() => setActiveTab(key)}
            style={styles.tab}
          >
            <Glyph size={21} color={theme[color]} strokeWidth={1.9} />
            <FittedText
              phrase={label}
              weight={isChosen ? 'bold' : 'medium'}
              color={color}
              minimumFontScale={0.7}
              style={styles.label}
            />
            {isChosen && <View style={[styles.mark, { backgroundColor: theme.accent }]} />}
          </Tap>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth },
  tab: { flex: 1, minWidth: 0, alignItems: 'center', gap: 3, paddingTop: 10, paddingBottom: 9, outlineOffset: -3 },
  label: { maxWidth: '100%', fontSize: 10.5, lineHeight: 15 },
  mark: { position: 'absolute', left: 3, right: 3, bottom: 0, height: 2, borderRadius: 1 },
});
