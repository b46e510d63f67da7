import type * as Native from './InertView';
import { InertContext } from './inertContext';

const FILL = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: '1 1 0%',
  minWidth: 0,
  minHeight: 0,
} as const;

// react-native-web passes no `inert` on.
export const InertView: typeof Native.InertView = ({ inert, children }) => (
  <div inert={inert} style={FILL}>
    <InertContext value={inert}>{children}</InertContext>
  </div>
);
