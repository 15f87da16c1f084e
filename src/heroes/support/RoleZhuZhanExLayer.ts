/*
 * Lists the heroes who may fill one support slot, page by page, and sends the player's choice.
 * init stores the slot with its present hero and then starts the paged list, whose fetch asks the
 * server for a range and whose changes redraw the rows. The present hero's row offers taking him
 * down or evolving him, the others offer putting the hero up. A successful change of the slot
 * closes the dialog; growth only updates the rows already loaded.
 */
import { NONE } from '@/core/numbers';
import { TEXT_ROLE_EVOLUTION, TEXT_ROLE_SHANGZHEN } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { onHeroGrown } from '@/growth/state';
import { ITEM_MAX } from '@/ui/displayConstants';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { heroFace } from '@/ui/kit/faces';
import { advanceMark } from '@/ui/kit/grades';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { NameTag } from '@/ui/kit/NameTag';
import { popUp } from '@/ui/kit/navigation';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { PagedList, type PageRequest } from '@/ui/kit/pagedList';
import { anyOf } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_BagHero, UI_Name_RoleZhuZhan2 } from '@/ui/screens';
import { ROLELAYER_TYPE } from '../kinds';
import { HELP_DOWN, HELP_LIST, HELP_UP, type SupportHero } from '../messages';
import { SUPPORT_REFUSALS } from '../refusals';
import { fielded } from '../state';
import { TEXT_ROLE_NO_CANDIDATES, TEXT_ROLE_XIAZHEN, TEXT_ROLE_ZZWJ } from '../texts';
import { CountShow } from './words';

declare module '@/ui/screens' {
  interface Screens {
    RoleZhuZhan2Layer: RoleZhuZhanExLayer;
  }
}

const ROW_HEIGHT = 138;
const BUTTON = { x: 464, width: 120, height: 56 };

class CandidateRow extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: ROW_HEIGHT }));
  readonly cell = this.add(new OwnedCell({ x: 18, y: 19, size: 100 }));
  readonly nameTag = this.add(new NameTag({ x: 134, y: 14 }));
  readonly lab_info = this.add(
    new Label('', { ...LOOK.value, size: 19, color: COLOR.gain, x: 136, y: 48, width: 262, height: 80, wrap: true }),
  );
  /**
   * Alone, this button sits at half the row, 138 / 2 = 69. The pair for the present hero lies
   * around that spot at 39 and 98, so show must never leave both arrangements visible.
   */
  readonly btn_up = this.add(new TextButton(TEXT_ROLE_SHANGZHEN, 'green', { ...BUTTON, y: ROW_HEIGHT / 2 }));
  readonly btn_down = this.add(new TextButton(TEXT_ROLE_XIAZHEN, 'red', { ...BUTTON, y: 39, height: 50 }));
  readonly btn_evolve = this.add(new TextButton(TEXT_ROLE_EVOLUTION, 'gold', { ...BUTTON, y: 98, height: 50 }));

  show(hero: SupportHero, isPresent: boolean) {
    // A SupportHero carries no `pos`, so it is given as undefined.
    const face = heroFace({ ...hero, pos: undefined });
    this.img_bg.skin = cardSkin(isPresent);
    // The advance is blanked on the cell because the name tag shows it next to the name.
    this.cell.show({ ...face, advance: undefined });
    this.nameTag.show(face, advanceMark(hero.adv));
    this.lab_info.text = CountShow(
      hero,
      fielded().map(({ roleId }) => roleId),
    );
    this.btn_up.visible = !isPresent;
    this.btn_down.visible = this.btn_evolve.visible = isPresent;
  }
}

/** Those who may fill one support slot. */
class RoleZhuZhanExLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 200, width: 608, height: 770, title: TEXT_ROLE_ZZWJ }));
  readonly btn_close = this.board.btn_close;
  readonly list_hero = this.add(
    new WellList((width) => new CandidateRow({ width, height: ROW_HEIGHT }), {
      x: 40,
      y: 250,
      width: 560,
      height: 686,
      empty: TEXT_ROLE_NO_CANDIDATES,
    }),
  );
  private readonly pages = new PagedList<SupportHero>({
    pageSize: ITEM_MAX,
    fetch: (page) => this.fetch(page),
    changed: () => this.draw(),
  });
  /**
   * Has the shape of the request, so fetch and draw can spread it into their messages. `uniqueid`
   * is the present hero, or NONE for a vacant slot.
   */
  private slot = { target: 0, uniqueid: NONE };

  override init(present?: SupportHero | null, slot = 0) {
    this.slot = { target: slot, uniqueid: present?.uniqueid ?? NONE };
    this.list_hero.list.onEnd = () => this.pages.more();
    // A hero can be evolved from his row here, so the loaded copies must follow the growth, and a
    // hero used up by it must leave the list.
    this.own(
      onHeroGrown((grown, consumed) => {
        this.pages.replace((hero) => (hero.uniqueid === grown.uniqueid ? { ...hero, ...grown } : hero));
        this.pages.remove(({ uniqueid }) => uniqueid === consumed);
      }),
    );
    // Comes last, because fetching a page reads `slot`, which still holds its defaults until init
    // has set it.
    this.pages.restart();
  }

  private fetch({ start, end, arrived, failed }: PageRequest<SupportHero>) {
    // Here `uniqueid` names the present hero, unlike in the requests of the row buttons. The page
    // request's `failed` goes along with the refusal texts, so that the list can learn that its
    // page is not coming.
    this.ask(HELP_LIST, { ...this.slot, start, end }, { done: arrived, other: anyOf(SUPPORT_REFUSALS, failed) });
  }

  private draw() {
    this.list_hero.fill(this.pages.known, (row, hero) => {
      // Builds the handler for one row. The row's hero must come after the spread to override the
      // present one: for slot 3 with present hero 17, a tap on the row of hero 42 sends target 3
      // and uniqueid 42.
      const send = (operation: typeof HELP_UP) => () =>
        this.ask(
          operation,
          { ...this.slot, uniqueid: hero.uniqueid },
          { ...SUPPORT_REFUSALS, done: () => this.close() },
        );
      // For a vacant slot the id compared with is NONE, so each row shows the button for putting
      // up.
      row.show(hero, hero.uniqueid === this.slot.uniqueid);
      btnAddClick(row.btn_up, send(HELP_UP), 'once');
      btnAddClick(row.btn_down, send(HELP_DOWN), 'once');
      // A support hero has no place on the grid, hence NONE for `pos`.
      btnAddClick(row.btn_evolve, () => popUp(UI_Name_BagHero, { ...hero, pos: NONE }, ROLELAYER_TYPE.TYPE_ADVANCED));
    });
  }
}

screen(UI_Name_RoleZhuZhan2, RoleZhuZhanExLayer);
