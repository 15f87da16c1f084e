import { followBag } from '@/ui/kit/bagListings';
import type { DetailPanel } from '@/ui/kit/DetailPanel';
import type { Picker } from '@/ui/kit/Picker';
import type { PageRequest } from '@/ui/kit/pagedList';
import type { View } from '@/ui/screens';
import { EMPTY_CHEST } from './art';

/** A grid above its detail panel, showing one listing at a time. An empty grid takes the panel's room too. */
export class Shelf<Entry extends object> {
  private readonly gridHeight: number;
  private stopFollowing?: () => void;

  constructor(
    private readonly view: View,
    private readonly grid: Picker<Entry>,
    private readonly panel: DetailPanel,
  ) {
    this.gridHeight = grid.height;
    grid.lab_none.img_none.skin = EMPTY_CHEST;
  }

  /**
   * Asks page by page, and keeps the list true while its entries grow. `chooseFirst` follows the first page, and each
   * further one for as long as it says `false`.
   */
  list(fetch: (request: PageRequest<Entry>) => void, chooseFirst: () => unknown = () => true) {
    let isChoosing = true;
    const pages = this.grid.showPages((request) =>
      fetch({
        ...request,
        arrived: (page) => {
          request.arrived(page);
          this.fit();
          isChoosing &&= chooseFirst() === false;
          if (isChoosing) pages.more();
        },
      }),
    );
    this.stopFollowing?.();
    this.stopFollowing = followBag(this.view, this.grid, pages);
    return pages;
  }

  private fit() {
    const { grid, panel } = this;
    panel.visible = !grid.lab_none.visible;
    grid.height = panel.visible ? this.gridHeight : panel.y + panel.height - grid.y;
  }
}
