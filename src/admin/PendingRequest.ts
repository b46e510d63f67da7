import { newUuid } from '@/platform/device/uuid';

/**
 * The `requestId` of the last change that the server has not confirmed. Unlike `withRequestId` it keeps only one:
 * after "suspend" (its answer lost) and "restore", a second "suspend" has to count as a new request.
 */
export class PendingRequest {
  #pending?: { signature: string; requestId: string };

  /** The same id for as long as the same change is tried again. */
  idFor(change: object): string {
    const signature = JSON.stringify(change);
    if (this.#pending?.signature !== signature) this.#pending = { signature, requestId: newUuid() };
    return this.#pending.requestId;
  }

  forget(): void {
    this.#pending = undefined;
  }
}
