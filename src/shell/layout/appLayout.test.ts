import { expect, test } from 'vitest';
import { appLayout } from './appLayout';

test.each([
  // The smallest tablet, then one point less on either side.
  [
    [720, 600],
    { tablet: true, pageX: 0, playerX: 24, sidebarWidth: 280, mainWidth: 368, homeCardWidth: 326, miniWidth: 360 },
  ],
  [[719, 1200], { tablet: false, gutter: 0, gap: 0, sidebarWidth: 0, mainWidth: 719, homeCardWidth: 719 }],
  [[720, 599], { tablet: false, mainWidth: 720, homeCardWidth: 720 }],
  [[390, 844], { tablet: false, pageWidth: 390, mainWidth: 390, homeWidth: 390, pageX: 0, playerX: 0, miniWidth: 320 }],
  [[1024, 768], { tablet: true, sidebarWidth: 302.56, mainWidth: 649.44, homeCardWidth: 478 }],
  [
    [2000, 1200],
    {
      pageWidth: 1360,
      sidebarWidth: 380,
      mainWidth: 908,
      pageX: 320,
      playerX: 344,
      homeWidth: 1280,
      homeCardWidth: 606,
    },
  ],
  // Insets narrow the page and move it, but don't count for the height.
  [[1600, 900, 40, 40], { tablet: true, pageWidth: 1360, pageX: 120, playerX: 144 }],
  [[760, 600, 44, 0], { tablet: false, mainWidth: 716, pageX: 44, playerX: 44 }],
  [[80, 600, 50, 40], { tablet: false, mainWidth: 1, miniWidth: 200 }],
] as const)('a window of %j', ([width, height, left, right], expected) => {
  const layout = appLayout(width, height, left, right);
  for (const [name, value] of Object.entries(expected)) {
    const actual = layout[name as keyof typeof layout];
    if (typeof value === 'number') expect(actual, name).toBeCloseTo(value);
    else expect(actual, name).toBe(value);
  }
});
