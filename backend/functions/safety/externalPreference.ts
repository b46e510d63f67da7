import { choice, flag } from '../../http/fields.ts';
import type { Callable } from '../callable.ts';
import { setListed } from './lists.ts';
import { youtubeId } from './youtubeId.ts';

export const externalPreference: Callable = {
  name: 'externalPreference',
  run({ project, caller }, data) {
    const list =
      choice(data, 'kind', ['video', 'channel']) === 'video' ? 'hiddenYouTubeVideos' : 'hiddenYouTubeChannels';
    setListed(project, caller.uid, list, youtubeId(data), flag(data, 'hidden'));
    return null;
  },
};
