import type * as Native from './hitArea';

const reach = 'max(100%, 44px)';

// react-native-web knows no `hitSlop`: a see-through child of the control takes the touches around it.
const hitArea: Native.HitArea = {
  pressable: {},
  area: (
    <div
      style={{ position: 'absolute', top: '50%', left: '50%', width: reach, height: reach, translate: '-50% -50%' }}
    />
  ),
};

export const useHitArea: typeof Native.useHitArea = () => hitArea;
