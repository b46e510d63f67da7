import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

/** null: the device has not found out yet. */
export interface NetworkState {
  connected: boolean | null;
  reachable: boolean | null;
}

/** An iPhone answers with what its last check has found, up to a minute ago. */
export async function readNetworkState(): Promise<NetworkState> {
  return stateOf(await NetInfo.fetch());
}

/** Starts a new check. An iPhone answers before it is done, and reports its outcome as a change. */
export async function checkNetworkAnew(): Promise<NetworkState> {
  return stateOf(await NetInfo.refresh());
}

/** Calls back at every change. Returns the function that stops it. */
export function onNetworkChange(listener: (state: NetworkState) => void): () => void {
  return NetInfo.addEventListener((state) => listener(stateOf(state)));
}

function stateOf({ isConnected, isInternetReachable }: NetInfoState): NetworkState {
  return { connected: isConnected, reachable: isInternetReachable };
}
