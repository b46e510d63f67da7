/*
 * Takes the place of FlashList's own choice of the rows to render: `metro.config.cjs` puts it there.
 *
 * FlashList renders the list again whenever its range of rows changes, also when a row only leaves it. That was half of
 * all renders while scrolling, and changed nothing on the screen. Here a row stays until the next one arrives, which
 * then takes over its views.
 */
import { RVEngagedIndicesTrackerImpl as Own } from '@shopify/flash-list/dist/recyclerview/helpers/EngagedIndicesTracker';

export class RVEngagedIndicesTrackerImpl extends Own {
  override updateScrollOffset(...scrolled: Parameters<Own['updateScrollOffset']>) {
    const [, velocity] = scrolled;
    const rendered = this.getEngagedIndices();
    const wanted = super.updateScrollOffset(...scrolled);
    // Without a velocity the data or a height has changed, and the former rows may not exist any more.
    if (!velocity || !wanted) return wanted;
    if (wanted.startIndex < rendered.startIndex || wanted.endIndex > rendered.endIndex) return wanted;
    // The field is private in the package's types.
    Object.assign(this, { engagedIndices: rendered });
    return undefined;
  }
}
