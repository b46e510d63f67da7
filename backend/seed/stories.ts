export interface Story {
  readonly id: string;
  readonly by: string;
  readonly media: string;
  readonly hoursAgo: number;
  readonly likes: number;
}

export const STORIES: readonly Story[] = [
  { id: 'historia-nia-ensayo', by: 'nia', media: 'pulse.mp4', hoursAgo: 1, likes: 5 },
  { id: 'historia-nia-pad', by: 'nia', media: 'drum-pads.jpg', hoursAgo: 5, likes: 3 },
  { id: 'historia-teo-torre', by: 'teo', media: 'tower.mp4', hoursAgo: 2, likes: 6 },
  { id: 'historia-lola-faroles', by: 'lola', media: 'lanterns.mp4', hoursAgo: 3, likes: 7 },
  { id: 'historia-lola-azotea', by: 'lola', media: 'photo-rooftop.jpg', hoursAgo: 9, likes: 4 },
  { id: 'historia-iker-naves', by: 'iker', media: 'star-pilot.mp4', hoursAgo: 6, likes: 4 },
  { id: 'historia-maya-escenario', by: 'maya', media: 'photo-concert.jpg', hoursAgo: 8, likes: 6 },
  { id: 'historia-dario-toques', by: 'dario', media: 'keepy-uppy.mp4', hoursAgo: 4, likes: 5 },
];
