import { beforeAll, describe, expect, test } from '@jest/globals';
import { visitsByVisitor } from '../e2e/support/routes.ts';
import { takeFaults } from './faults.ts';
import { become, currentPath, leave, open, startApp } from './phone.ts';

beforeAll(startApp);

describe.each(visitsByVisitor())('%s', (visitor, visits) => {
  beforeAll(() => become(visitor));

  test.each(visits)('opens $href', async ({ href, landsOn }) => {
    await open(href, landsOn);
    const path = currentPath();
    await leave();
    expect({ path, faults: takeFaults() }).toEqual({ path: landsOn, faults: [] });
  });
});
