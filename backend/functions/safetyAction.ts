import { choice } from '../http/fields.ts';
import type { Callable } from './callable.ts';
import { appeal } from './safety/appeal.ts';
import { beginUpload } from './safety/beginUpload.ts';
import { block } from './safety/block.ts';
import { externalPreference } from './safety/externalPreference.ts';
import { profileMedia } from './safety/profileMedia.ts';
import { report } from './safety/report.ts';

const ACTIONS: readonly Callable[] = [appeal, beginUpload, block, externalPreference, profileMedia, report];

/** One function for everything about safety; the field `action` says what is meant. */
export const safetyAction: Callable = {
  name: 'safetyAction',
  run(context, data) {
    const name = choice(
      data,
      'action',
      ACTIONS.map((action) => action.name),
    );
    return ACTIONS.find((action) => action.name === name)?.run(context, data);
  },
};
