import { useEffect, useState } from 'react';
import type { NativeAd } from '@/platform/ads/nativeAd.types';
import { hasNativeAds, requestNativeAd } from '@/platform/ads/nativeAds';
import { logFailure } from '@/platform/errorCode';
import { withDeadline } from '@/services/data/deadline';

type AdState = NativeAd | 'waiting' | 'failed';

/** A request that never answers must not hold up the ads behind it. */
const REQUEST_TIMEOUT_MS = 30_000;

let queue: Promise<unknown> = Promise.resolve();

/** Starts the task when the one before it has settled, so that the app requests one ad at a time. */
function enqueueNativeAdLoad<T>(task: () => Promise<T>): Promise<T> {
  const result = queue.then(task);
  queue = result.catch(() => undefined);
  return result;
}

/** Requests one ad after the delay, and releases it on unmount. A failed request isn't retried. */
export function useNativeAd(delayMs: number): AdState {
  const [state, setState] = useState<AdState>(hasNativeAds() ? 'waiting' : 'failed');
  useEffect(() => {
    if (!hasNativeAds()) return;
    let isWanted = true;
    let shown: NativeAd | undefined;
    const receive = (ad: NativeAd) => {
      if (!isWanted) return release(ad);
      shown = ad;
      setState(ad);
    };
    const fail = (error: unknown) => {
      logFailure('NATIVE AD LOAD', error);
      if (isWanted) setState('failed');
      isWanted = false;
    };
    const request = async () => {
      if (isWanted) await withDeadline(requestNativeAd().then(receive), REQUEST_TIMEOUT_MS, 'ad-timeout');
    };
    setState('waiting');
    const timer = setTimeout(() => enqueueNativeAdLoad(request).catch(fail), delayMs);
    return () => {
      isWanted = false;
      clearTimeout(timer);
      if (shown) release(shown);
    };
  }, [delayMs]);
  return state;
}

function release(ad: NativeAd): void {
  try {
    ad.destroy();
  } catch (error) {
    logFailure('NATIVE AD DESTROY', error);
  }
}
