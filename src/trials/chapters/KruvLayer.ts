import { silent } from '@/core/net';
import { gameData } from '@/session';
import { showError } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { backToHub, popUp } from '@/ui/kit/navigation';
import { Dialog, screen, UI_Name_KRUV, UI_Name_KRUV_LIST } from '@/ui/screens';
import { TRIAL_CHEST_ANI } from '../hub/art';
import { cardBoard, cardList } from '../TrialCard';
import { TEXT_KRUV_MAIN_LAB_2 } from '../texts';
import { chapterFace } from './chapterFace';
import { EVERYTHING, TRIAL_INFO } from './messages';
import { attemptsText, chapterOf, chapterStages, hasChest, openChapters } from './rules';
import { trialInfo } from './state';

declare module '@/ui/screens' {
  interface Screens {
    KruvLayer: KruvLayer;
  }
}

/** The chapters of the campaign trial. */
export class KruvLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(cardBoard('word/laotuanzhanyi1.png'));
  /** The last card in sight is cut off, so that the list is seen to go on. */
  readonly lst_items = this.add(cardList(22));

  override init() {
    this.watchAll([trialInfo, gameData.game.playerLv], () => this.draw());
    // The list of a chapter's stages, which lies over this screen, draws from the answer too.
    this.keepAskingFor(TRIAL_INFO, EVERYTHING, { failed: showError, other: silent });
    this.prefetch([TRIAL_CHEST_ANI]);
  }

  override closeDialog() {
    backToHub();
  }

  private draw() {
    const info = trialInfo.get();
    const open = openChapters(gameData.game.playerLv.get());
    this.lst_items.fill(chapterStages(), (card, stages) => {
      const [first] = stages;
      const chapter = chapterOf(first);
      const attempts = info && TEXT_KRUV_MAIN_LAB_2 + attemptsText(info, [chapter]);
      card.img_red.visible = stages.some(({ id }) => hasChest(info, id));
      if (open.includes(chapter))
        card.show({ ...chapterFace(first), attempts }, () => popUp(UI_Name_KRUV_LIST, stages));
      else card.show({ ...chapterFace(first), opensAt: first.level });
    });
  }
}

screen(UI_Name_KRUV, KruvLayer);
