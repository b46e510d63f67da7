import type { Callable } from '../callable.ts';
import { choice, flag, text } from '../fields.ts';
import { LISTED_ID, setListed } from './lists.ts';

export const externalPreference: Callable = {
  name: 'externalPreference',
  run({ project, caller }, data) {
    const list =
      choice(data, 'kind', ['video', 'channel']) === 'video' ? 'hiddenYouTubeVideos' : 'hiddenYouTubeChannels';
    const id = text(data, 'id', { max: 200 }).replace(/^youtube:/, '');
    setListed(project, caller.uid, list, text({ id }, 'id', LISTED_ID), flag(data, 'hidden'));
    return null;
  },
};
