import type { Callable } from './callable.ts';
import { choice } from './fields.ts';
import { beginUpload } from './safety/beginUpload.ts';
import { block } from './safety/block.ts';
import { externalPreference } from './safety/externalPreference.ts';
import { profileMedia } from './safety/profileMedia.ts';

const ACTIONS: readonly Callable[] = [beginUpload, block, externalPreference, profileMedia];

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
