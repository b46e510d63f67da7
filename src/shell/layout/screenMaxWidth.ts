/** Checked in order: the first prefix that matches the route's name wins. */
const columns: readonly { width?: number; starts: readonly string[] }[] = [
  {
    starts: [
      '(',
      'menu',
      'guardados',
      'shorts/',
      'content/watch',
      'video/',
      'stories/',
      'live/',
      'camara',
      'media-picker',
      'video-editor',
      'video-trim',
      'video-filter',
      'video-cover',
      'video-music',
      'splash',
    ],
  },
  { width: 1040, starts: ['profile', 'user/'] },
  {
    width: 760,
    starts: [
      'activity',
      'notifications',
      'followers',
      'following',
      'edit-profile',
      'post/',
      'help',
      'theme',
      'rewards',
      'interests',
    ],
  },
  { width: 800, starts: ['community'] },
  { width: 960, starts: ['create', 'edit-video', 'manage-post'] },
  { width: 1120, starts: [''] },
];

/** The widest column that a screen may fill on a tablet, by its route's name; nothing for screens that use it all. */
export function screenMaxWidth(route: string): number | undefined {
  if (route === 'index') return undefined;
  return columns.find(({ starts }) => starts.some((start) => route.startsWith(start)))?.width;
}
