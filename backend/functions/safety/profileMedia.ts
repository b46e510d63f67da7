import { randomBytes } from 'node:crypto';
import { IMAGE_UPLOAD_TYPES } from '../../../src/records/uploads.ts';
import { Refusal } from '../../errors.ts';
import { having } from '../../firestore/commonFilters.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { Timestamp } from '../../firestore/model.ts';
import { choice, invalid, text } from '../../http/fields.ts';
import { type Callable, requireVerified } from '../callable.ts';

/** Asks for the review of a new avatar or banner, which the review worker decides. */
export const profileMedia: Callable = {
  name: 'profileMedia',
  run(context, data) {
    requireVerified(context);
    const { project, caller } = context;
    const field = choice(data, 'field', ['avatar', 'banner']);
    const uri = text(data, 'uri', { max: 1000 });
    const object = project.objects.get(uri);
    if (object?.owner !== caller.uid) throw new Refusal('PERMISSION_DENIED', 'This is no upload of yours.');
    if (!IMAGE_UPLOAD_TYPES.includes(object.contentType)) throw invalid('uri');

    const earlier = project.store.find({
      collection: 'profileMediaRequests',
      where: having({ uid: caller.uid, field }),
    });
    const requestId = randomBytes(32).toString('hex');
    project.store.commit([
      ...earlier
        .filter(({ fields }) => fields.superseded !== true)
        .map(({ path }) => merge(path, { superseded: true })),
      {
        kind: 'set',
        path: `profileMediaRequests/${requestId}`,
        fields: {
          uid: caller.uid,
          field,
          uri,
          moderation: { status: 'pending' },
          createdAt: Timestamp.now(),
        },
      },
    ]);
    return { requestId };
  },
};
