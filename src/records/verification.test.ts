/*
 * Checks `hasVerification` against one fixed clock, with a row for each shape in which an end time
 * or a flag may be stored, valid or not.
 */
import { expect, test } from 'vitest';
import { hasVerification } from './verification.ts';

/**
 * In milliseconds, so the row with 5001 seconds gives 5,001,000 and lies just after it, while an
 * end equal to it has already passed.
 */
const NOW = 5_000_000;

test.each([
  [undefined, false],
  [{ verified: true, referralVerificationUntil: 1 }, true],
  [{ isVerified: true }, true],
  [{ verified: 'true' }, false],
  [{ referralVerificationUntil: NOW + 1 }, true],
  [{ referralVerificationUntil: NOW }, false],
  [{ referralVerificationUntil: { seconds: 5001 } }, true],
  [{ referralVerificationUntil: { toMillis: () => NOW + 1 } }, true],
  [{ referralVerificationUntil: new Date(NOW + 1000) }, false],
  [{ referralVerificationUntil: '2999-01-01' }, false],
])('%j is verified: %s', (user, verified) => {
  expect(hasVerification(user, NOW)).toBe(verified);
});
