/** The feed of the community tab, under the name by which other screens can show it. */
export { CommunityPosts as FollowingFeed } from '../feed/CommunityPosts';
