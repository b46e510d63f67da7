import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ContentItem } from '@/services/content/contentItem';
import { isKorvexContent } from '@/services/content/contentKinds';
import { SideScroller } from '@/shell/lists/SideScroller';
import { useTheme } from '@/shell/theme/useTheme';
import { AdVideoCard } from '@/widgets/ads/AdVideoCard';
import { useOwnAdsAllowed } from '@/widgets/ads/adsPlacement';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import { HomeInviteCard } from '../invitations/HomeInviteCard';
import { useInvitationCarousel } from '../invitations/useInvitationCarousel';
import { HomeDiscoveryHero } from './HomeDiscoveryHero';
import { buildHeroCarouselItems, type HeroSlide, INVITE_SLIDE } from './heroSlides';
import type { FeaturedSlot } from './openingCycle';
import { useFeaturedOpening } from './useFeaturedOpening';
import { usePager } from './usePager';

interface HeroCarouselProps {
  videos: readonly HomeItem[];
  onOpenVideo: (video: ContentItem) => void;
  onMore: (video: ContentItem) => void;
}

/** The large slides at the top of home. Only the user moves them, and each opening of the app starts them afresh. */
export function HeroCarousel(props: HeroCarouselProps) {
  const { key, slot } = useFeaturedOpening();
  return <Slides key={key} slot={slot} {...props} />;
}

function Slides({ videos, slot, onOpenVideo, onMore }: HeroCarouselProps & { slot: FeaturedSlot }) {
  const invitation = useInvitationCarousel();
  const [hasAdFailed, setHasAdFailed] = useState(false);
  const items = buildHeroCarouselItems(videos, useOwnAdsAllowed(!hasAdFailed), slot);
  const slides = invitation.visible ? [INVITE_SLIDE, ...items] : items;
  const pager = usePager(slides.map(({ id }) => id));

  const dismissInvitation = () => {
    invitation.dismiss();
    pager.rewind();
  };
  const contentOf = (slide: HeroSlide) => {
    if (slide.type === 'invite') return <HomeInviteCard onClose={dismissInvitation} />;
    if (slide.type === 'ad') return <AdVideoCard variant="hero" onUnavailable={() => setHasAdFailed(true)} />;
    const { video } = slide;
    return (
      <HomeDiscoveryHero video={video} onPress={onOpenVideo} onMore={isKorvexContent(video) ? onMore : undefined} />
    );
  };

  return (
    <View testID="hero-carousel" onLayout={pager.measureWidth}>
      <SideScroller
        {...pager.scrollerProps}
        pagingEnabled
        bounces={false}
        decelerationRate="fast"
        scrollEventThrottle={16}
        style={[styles.scroller, { height: pager.height }]}
        contentContainerStyle={styles.slides}
      >
        {/* The first slide is drawn alone, so that home appears sooner. */}
        {(pager.isMeasured ? slides : slides.slice(0, 1)).map((slide) => (
          <View key={slide.id} style={{ width: pager.width }} onLayout={(event) => pager.measureSlide(slide.id, event)}>
            {contentOf(slide)}
          </View>
        ))}
      </SideScroller>
      {slides.length > 1 && <PageIndicator slides={slides} current={pager.index} />}
    </View>
  );
}

function PageIndicator({ slides, current }: { slides: readonly HeroSlide[]; current: number }) {
  const { theme } = useTheme();
  const active = { width: 32, backgroundColor: theme.text };
  return (
    <View accessible role="img" aria-label={`${current + 1} / ${slides.length}`} style={styles.indicator}>
      {slides.map(({ id }, index) => (
        <View key={id} style={[styles.bar, { backgroundColor: theme.border }, index === current && active]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  slides: { alignItems: 'flex-start' },
  indicator: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginTop: 12, marginBottom: 16 },
  bar: { width: 9, height: 4, borderRadius: 2 },
});
