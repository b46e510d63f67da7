import { has, number, text } from '../../http/fields.ts';
import { type Callable, requireVerified } from '../callable.ts';

export const beginUpload: Callable = {
  name: 'beginUpload',
  run(context, data) {
    requireVerified(context);
    return context.project.objects.grant({
      uid: context.caller.uid,
      size: number(data, 'size'),
      contentType: text(data, 'contentType', { max: 100 }),
      label: has(data, 'label') ? text(data, 'label', { max: 1000 }) : '',
    });
  },
};
