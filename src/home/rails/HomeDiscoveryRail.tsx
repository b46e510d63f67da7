import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Film from 'lucide-react-native/icons/film';
import Trophy from 'lucide-react-native/icons/trophy';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ContentItem } from '@/services/content/contentItem';
import { Tap } from '@/shell/controls/Tap';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import { DiscoveryCard } from './DiscoveryCard';
import { RailScroller } from './railParts';

const threeAcross = (listWidth: number) => Math.min(180, Math.max(86, (listWidth - 56) / 3));
const oneAcross = (listWidth: number) => Math.min(360, listWidth - 48);

const SECTIONS = {
  shorts: { title: 'Shorts', tab: 'Shorts', Glyph: undefined, ratio: 9 / 16, cardWidth: threeAcross },
  sports: { title: 'Deportes', tab: 'Deportes', Glyph: Trophy, ratio: 16 / 9, cardWidth: oneAcross },
  clips: { title: 'Videos cortos', tab: 'Clips', Glyph: Film, ratio: 3 / 4, cardWidth: threeAcross },
};

interface RailProps {
  section: keyof typeof SECTIONS;
  videos: readonly HomeItem[];
  onOpenVideo: (video: ContentItem) => void;
  onBrowse: (tab: string) => void;
}

/** A sample of one kind of content, which leads to the tab that has more of it. */
export function HomeDiscoveryRail({ section, videos, onOpenVideo, onBrowse }: RailProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { title, tab, Glyph, ratio, cardWidth } = SECTIONS[section];
  const width = cardWidth(useAppLayout().homeWidth);
  return (
    <View style={styles.rail}>
      <View style={styles.heading}>
        {Glyph ? <Glyph size={21} strokeWidth={1.9} color={theme.primary} /> : <ShortsIcon size={23} />}
        <AppText role="heading" phrase={title} weight="bold" numberOfLines={1} style={styles.title} />
        <Tap
          label={`${uiText('Ver todos')} · ${uiText(title)}`}
          shows={uiText('Ver más')}
          onPress={() => onBrowse(tab)}
          style={styles.more}
        >
          <AppText phrase="Ver más" variant="note" weight="medium" color="secondaryText" />
          <ChevronRight size={15} color={theme.secondaryText} />
        </Tap>
      </View>
      <RailScroller cardWidth={width} contentContainerStyle={styles.cards}>
        {videos.map((video) => (
          <DiscoveryCard
            key={video.id}
            video={video}
            width={width}
            ratio={ratio}
            isShort={section === 'shorts'}
            onPress={onOpenVideo}
          />
        ))}
      </RailScroller>
    </View>
  );
}

const styles = StyleSheet.create({
  rail: { paddingTop: 20, paddingBottom: 24 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 18, marginBottom: 14 },
  title: { flex: 1, fontSize: 20, lineHeight: 26, letterSpacing: -0.4 },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2, minHeight: 44 },
  cards: { gap: 10, paddingHorizontal: 18 },
});
