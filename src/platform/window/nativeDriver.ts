/** Whether `Animated` can run its animations off the application thread. */
export const NATIVE_DRIVER: boolean = true;
