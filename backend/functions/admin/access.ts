import { type Operations, staffRoleOf } from './operation.ts';

export const accessOperations: Operations = {
  /** Tells the app whether to show the way into the review centre. */
  access: {
    allows: 'everybody',
    run(context) {
      const role = staffRoleOf(context);
      return { access: { allowed: role !== null, role: role ?? '' } };
    },
  },
};
