import type { Locator, Page } from '@playwright/test';
import { expect, signIn, test } from './support/test.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const seventhNotice = (page: Page) => page.getByTestId('activity-row').nth(6);

interface Wait {
  address: string;
  /** What answers late. */
  late?: string;
  /** Stands below what is waited for, and shows before it. */
  below: (page: Page) => Locator;
  arrived: (page: Page) => Promise<void>;
}

const WAITS: Record<string, Wait> = {
  'the notification settings': {
    address: '/menu/notification-settings',
    late: 'functions/notificationPreferences',
    below: (page) => button(page, 'Permitir notificaciones'),
    arrived: (page) => expect(page.getByRole('switch').first()).toBeEnabled(),
  },
  "the user's invitation": {
    address: '/menu/invite-friends',
    late: 'functions/referralAction',
    below: (page) => button(page, 'Usar invitación'),
    arrived: (page) => expect(page.getByTestId('invitation-code')).toHaveText(/\w/),
  },
  'the names and pictures of notices': {
    address: '/activity',
    late: 'firestore/read',
    below: seventhNotice,
    arrived: (page) => expect(seventhNotice(page).locator('img')).toHaveCount(2),
  },
  'an ad': {
    address: '/video/lluvia-en-la-ventana',
    below: (page) => page.getByRole('heading', { name: 'Sigue viendo' }),
    arrived: (page) => expect(page.getByText('Ad', { exact: true })).toBeVisible(),
  },
};

for (const [what, { address, late, below, arrived }] of Object.entries(WAITS)) {
  test(`nothing moves when this arrives late: ${what}`, async ({ page, backend }) => {
    await signIn(page, await backend.resetToWholeDemo());
    if (late) await backend.fault({ target: late, delayMs: 1000, times: 1000 });
    await page.goto(address);
    await expect(below(page)).toBeVisible({ timeout: 30_000 });
    const place = await below(page).boundingBox();
    await arrived(page);
    expect(await below(page).boundingBox()).toEqual(place);
  });
}

test('the placeholders of the community stay in place until the posts are there', async ({ page, backend }) => {
  await signIn(page, await backend.resetToWholeDemo());
  await backend.fault({ target: 'firestore/read', delayMs: 1000, times: 1000 });
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  const places = await page.evaluate(async () => {
    const tops = new Set<number>();
    while (!document.querySelector('[role=article]')) {
      const loaders = [...document.querySelectorAll('[role=progressbar]')].map((loader) =>
        loader.getBoundingClientRect(),
      );
      for (const { top, height } of loaders) if (height > 500) tops.add(top);
      await new Promise(requestAnimationFrame);
    }
    return [...tops];
  });
  expect(places).toHaveLength(1);
});

test('the strips of the community run to the edges of the window', async ({ page, backend }) => {
  await signIn(page, await backend.resetToWholeDemo());
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  for (const text of ['Publicidad del usuario', 'Tu historia']) {
    const edges = await page
      .getByText(text)
      .first()
      .evaluate((element) => {
        let strip: Element | null = element;
        while (strip && getComputedStyle(strip).overflowX !== 'auto') strip = strip.parentElement;
        const { left, right } = strip?.getBoundingClientRect() ?? {};
        return [left, right];
      });
    expect(edges, text).toEqual([0, 390]);
  }
});

test('titles stand in the middle beside the way back, however long they are', async ({ page, backend }) => {
  await backend.account({ uid: 'ana' });
  await backend.account({ uid: 'bo', profile: { display_name: 'María Fernanda de los Ángeles Gutiérrez-Echeverría' } });
  await backend.put('chats/c', { participants: ['ana', 'bo'], updatedAt: { $time: 0 } });
  await signIn(page, 'ana');
  const titles = {
    '/menu/chat?chatId=c': /^María Fernanda/,
    '/menu/messages': 'Mensajes',
    '/post/missing': 'Publicación',
    '/likes': 'Me encanta',
  };
  for (const [address, name] of Object.entries(titles)) {
    await page.goto(address);
    const { x = 0, width = 0 } = (await page.getByRole('heading', { name }).first().boundingBox()) ?? {};
    expect(x + width / 2, address).toBeCloseTo(390 / 2, 0);
    const back = await page.getByRole('button', { name: 'Volver' }).first().boundingBox();
    expect(x, address).toBeGreaterThanOrEqual((back?.x ?? 0) + (back?.width ?? 0));
  }
});
