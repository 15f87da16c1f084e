/*
 * Shows a hero from outside the line-up on four tabs: his summary, levels, advancement and skills.
 * BagHeroLayer wraps his record in one subject that is handed to each page, and changes that
 * subject when onHeroGrown reports him. BagAllLayer, the page of the first tab, watches the
 * subject and redraws its three blocks from it.
 */
import type { FormationEntry } from '@/core/heroes/records';
import { TEXT_ROLE_ALL, TEXT_ROLE_EVOLUTION, TEXT_ROLE_LEVELUP, TEXT_ROLE_SKILL } from '@/core/texts';
import { GROWTH_ART, SCENE } from '@/growth/art';
import { HeroStage, PAGE } from '@/growth/blocks/HeroStage';
import { skillIcons } from '@/growth/skills';
import { onHeroGrown } from '@/growth/state';
import { state } from '@/session/state';
import { type HeroSubject, listedHero } from '@/session/subject';
import { pageNamed, TabFrame } from '@/ui/kit/TabFrame';
import {
  firstArt,
  screen,
  UI_Name_BagAll,
  UI_Name_BagEx,
  UI_Name_BagHero,
  UI_Name_BagLv,
  UI_Name_BagSkill,
  View,
} from '@/ui/screens';
import { FetterCard, StatisticsCard } from './cards';
import type { ROLELAYER_TYPE } from './kinds';

declare module '@/ui/screens' {
  interface Screens {
    BagHeroLayer: BagHeroLayer;
    BagAllLayer: BagAllLayer;
  }
}

/** Where a hero outside the line-up is grown. */
export class BagHeroLayer extends TabFrame {
  constructor() {
    super({ title: 'word/wujiang.png', top: 226 });
  }

  override init(record: FormationEntry, page?: ROLELAYER_TYPE) {
    // No fetter is active for him.
    const entry: FormationEntry = { ...record, coops: [], equipcoops: [] };
    // The list holds him alone, since he has no place in the line-up to be found by.
    const hero = listedHero(state<readonly FormationEntry[]>([entry]), entry);
    // Growth is reported for all heroes, so the unique id sifts out the others. The function
    // handed to own ends the following; if it were dropped, the follower would stay in the set.
    this.own(onHeroGrown((grown) => grown.uniqueid === record.uniqueid && hero.change(grown)));
    this.prefetch([...GROWTH_ART, ...skillIcons(record)]);
    this.host(
      [
        { label: TEXT_ROLE_ALL, page: () => pageNamed(UI_Name_BagAll, hero) },
        { label: TEXT_ROLE_LEVELUP, page: () => pageNamed(UI_Name_BagLv, hero) },
        { label: TEXT_ROLE_EVOLUTION, page: () => pageNamed(UI_Name_BagEx, hero) },
        { label: TEXT_ROLE_SKILL, page: () => pageNamed(UI_Name_BagSkill, hero) },
      ],
      page,
    );
  }
}
screen(UI_Name_BagHero, BagHeroLayer);
firstArt(UI_Name_BagHero, () => [SCENE.camp]);

export class BagAllLayer extends View {
  readonly stage = this.add(new HeroStage({ scene: SCENE.camp, height: 460 }));
  readonly statistics = this.add(new StatisticsCard({ x: PAGE.x, y: 744 }));
  readonly fetters = this.add(new FetterCard({ x: 350, y: 744 }));

  override init(hero: HeroSubject) {
    // The totals are worked out anew on each change, and the stage and the statistics share them,
    // so both show figures of the same moment.
    this.watch(hero, (record) => {
      const totals = hero.totals();
      this.stage.show(record, totals.power);
      this.statistics.show(record, totals);
      this.fetters.show(record);
    });
  }
}
screen(UI_Name_BagAll, BagAllLayer);
