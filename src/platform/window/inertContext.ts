import { createContext } from 'react';

/** True while a browser refuses the focus because the nearest `InertView` is inert. Phones never refuse it. */
export const InertContext = createContext(false);
