/*
 * Shows the community feed of posts in a page under its app bar.
 */
import { Page } from '@/shell/layout/Page';
import { CommunityAppBar } from './CommunityAppBar';
import { CommunityPosts } from './feed/CommunityPosts';

export function CommunityScreen() {
  return (
    <Page header={<CommunityAppBar />}>
      <CommunityPosts />
    </Page>
  );
}
