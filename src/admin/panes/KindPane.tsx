import type { ComponentType } from 'react';
import { ModerationReview } from '../case-review/ModerationReview';
import { AccountPane } from './AccountPane';
import { AppealPane } from './AppealPane';
import { ContentPane } from './ContentPane';
import type { PaneProps } from './paneProps';
import { ReportPane } from './ReportPane';
import { SupportPane } from './SupportPane';
import { TeamPane } from './TeamPane';

const PANES = new Map<string, ComponentType<PaneProps>>([
  ['moderation', ModerationReview],
  ['appeals', AppealPane],
  ['content', ContentPane],
  ['accounts', AccountPane],
  ['reports', ReportPane],
  ['support', SupportPane],
  ['team', TeamPane],
]);

/** What a reviewer sees of an entry and can do with it, by its kind. */
export function KindPane(props: PaneProps) {
  const Pane = PANES.get(props.item.kind);
  return Pane ? <Pane {...props} /> : null;
}
