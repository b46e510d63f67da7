import NativeEnvironment from 'jest-expo/src/preset/nativeEnvironment.js';
import { TestBackend } from '../e2e/support/backend.ts';
import { prepareVisitors } from '../e2e/support/routes.ts';

/** Gives each platform a backend of its own. This runs in plain Node, outside the imitated phone. */
export default class PhoneEnvironment extends NativeEnvironment {
  #isOver = false;

  async setup() {
    await super.setup();
    this.#limitTimers();
    this.backend = await TestBackend.start();
    Object.assign(this.global.process.env, {
      EXPO_PUBLIC_LOCAL_BACKEND: this.backend.origin,
      // The app stays mounted from the first route to the last.
      RNTL_SKIP_AUTO_CLEANUP: 'true',
    });
    this.global.testHost = { fetch, accounts: await prepareVisitors(this.backend), backend: this.backend };
  }

  async teardown() {
    this.#isOver = true;
    await super.teardown();
    await this.backend?.stop();
  }

  /** The SDK and the app keep timers running for ever. After the last test they must neither fire nor hold the process. */
  #limitTimers() {
    for (const name of ['setTimeout', 'setInterval']) {
      const start = this.global[name];
      this.global[name] = (callback, ms, ...values) => start(() => this.#isOver || callback(...values), ms).unref();
    }
  }
}
