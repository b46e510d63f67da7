import { useState } from 'react';
import { asWritten } from '@/i18n/uiText';
import { useUid } from '@/services/session';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tabs } from '@/shell/controls/Tabs';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { LoadingState } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { YouTubeChannelReviews } from '../channels/YouTubeChannelReviews';
import { MonetizationTrial } from '../trial/MonetizationTrial';
import { ErrorBanner } from './ErrorBanner';
import { hasList, type Section, sectionNamed, sectionsFor } from './sections';
import { type ReviewCentre, useReviewCentre } from './useReviewCentre';
import { Workspace } from './Workspace';

/** The review centre. Nothing that one user has loaded or typed is left for the next. */
export function AdminScreen({ section }: { section?: string }) {
  return <Centre key={useUid()} firstSection={sectionNamed(section)} />;
}

function Centre({ firstSection }: { firstSection: Section }) {
  const centre = useReviewCentre(firstSection);
  const { access, section, error } = centre;
  // Pressing a tab, even the current one, empties the search and filter fields.
  const [tabPresses, setTabPresses] = useState(0);
  const choose = (chosen: Section) => {
    centre.show(chosen);
    setTabPresses(tabPresses + 1);
  };
  return (
    <Page
      title={asWritten('Korvex Studio')}
      subtitle="Centro de revisión"
      fallback="/menu"
      end={centre.busy && <VeskLoader size="small" />}
    >
      {access.allowed && <Tabs look="strip" tabs={sectionsFor(access.role)} chosen={section} onChoose={choose} />}
      {error !== '' && <ErrorBanner phrase={error} onRetry={centre.reload} />}
      <Body centre={centre} tabPresses={tabPresses} />
    </Page>
  );
}

function Body({ centre, tabPresses }: { centre: ReviewCentre; tabPresses: number }) {
  const { access, section, entries } = centre;
  if (access.allowed && hasList(section)) return <Workspace centre={centre} listKey={tabPresses} />;
  if (entries.state === 'loading') return <LoadingState />;
  if (!access.allowed) return <EmptyState icon="lock-closed-outline" title="Acceso reservado al equipo autorizado." />;
  return section === 'channels' ? <YouTubeChannelReviews /> : <MonetizationTrial />;
}
