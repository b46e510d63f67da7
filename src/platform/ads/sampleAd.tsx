import { StyleSheet, View } from 'react-native';
import { localBackendOrigin } from '../buildSettings';
import { ImageView } from '../media/ImageView';
import type { NativeAd } from './nativeAd.types';

/** Stands in for an ad network in builds on the local backend, so that the placements can be seen. It leads nowhere. */
export const SAMPLE_AD: NativeAd = {
  headline: 'Tu próximo ritmo empieza aquí',
  body: 'Un anuncio de ejemplo: muestra dónde aparece la publicidad.',
  advertiser: 'Ondas Lumo',
  callToAction: 'Escuchar',
  iconUrl: '',
  Container: ({ children }) => <View testID="sample-ad">{children}</View>,
  Media: ({ style }) => (
    <View style={style}>
      <ImageView source={`${localBackendOrigin()}/media/photo-synth.jpg`} style={StyleSheet.absoluteFill} />
    </View>
  ),
  Asset: ({ children }) => children,
  destroy: () => undefined,
};
