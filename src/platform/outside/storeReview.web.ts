import type * as Native from './storeReview';

export const requestAppReview: typeof Native.requestAppReview = () => Promise.reject(new Error('store-unavailable'));
