/*
 * Runs the synthesis of a single set that the player lays into the ring drawn by MixView.
 * `putList` holds what lies in each slot, and the quality, the price and the request are all
 * derived from it. Materials come from the selection popup through `FlushCost` or from the server
 * through `ButtonAuto`. Whatever changes the list ends in `drawSlots`, which brings slots, button
 * and price into line. `ButtonMix` sends the set, and `playOut` shows the outcome and empties the
 * ring.
 */
import { ANY_QUALITY, BAGLAYER_TYPE, type Material, MIX_TYPE } from '@/core/bag/entries';
import { CMD_BAG_HERO_LVUP } from '@/core/bag/messages';
import { res } from '@/core/res';
import { type Reward, silver } from '@/core/rewards';
import { gameData, TipRedPoints } from '@/session';
import { showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { popUp } from '@/ui/kit/navigation';
import { anyOf } from '@/ui/kit/refusals';
import { Till } from '@/ui/kit/Till';
import { describeReward, holdRewardLayer, setFotColor } from '@/ui/rewards';
import { firstArt, scene, screen, UI_Name_Mix, UI_Name_MixBatch, UI_Name_RoleRefine } from '@/ui/screens';
import { vzSoundManager } from '@/ui/sound';
import { ALTAR, FURNACE, RING_OF_LIGHT } from '../art';
import { materialFace } from '../panels';
import { MixView } from './MixView';
import { CMD_MIX_DATA } from './messages';
import { MIX_REFUSALS, mixRedPoints, mixRewards } from './outcomes';
import { MATERIALS_PER_SYNTHESIS, poolFor, qualityOf } from './rules';
import { TEXT_MIX_INFO1_1, TEXT_MIX_INFO1_2 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    MixLayer: MixLayer;
  }
}

const callGuideBack = () => scene.newTaskLay?.Show?.();

/** Five heroes or pieces of one quality become one of the next. */
export class MixLayer extends MixView {
  /**
   * By slot index. Holes and undefined both mean vacant, so taking one material out leaves the
   * others where they are.
   */
  private putList: (Material | undefined)[] = [];
  /**
   * The slot tapped last, which is where `FlushCost` puts the chosen material.
   */
  private putIndex = 0;
  /** Shut from the tap until its outcome has been shown. The guide hides for that long. */
  readonly till = new Till(this);

  override init(tab: number = MIX_TYPE.TYPE_HERO) {
    this.img_silver.skin = describeReward(silver(0))?.icon ?? '';
    btnAddClick(this.btn_auto, () => this.ButtonAuto());
    btnAddClick(this.btn_mixbatch, () => {
      // In a batch the server chooses the materials, and it may use up some that lie in these
      // slots.
      this.cleanPut();
      popUp(UI_Name_MixBatch, this.selectTab);
    });
    for (const [index, slot] of this.slots.entries()) {
      slot.img_frame.takesInput = true;
      slot.img_frame.cursor = 'pointer';
      slot.img_frame.on('pointerdown', () => this.buttonAdd(index));
      btnAddClick(slot.img_delete, () => this.put(index, undefined));
    }
    // One set cannot hold both heroes and pieces, so a change of tab empties the ring.
    this.tab_mix.onSelect = () => this.cleanPut();
    // This screen has only two tabs; any other request, such as the batch screen's papers, falls
    // back to heroes.
    this.tab_mix.select(tab === MIX_TYPE.TYPE_EQUIP ? tab : MIX_TYPE.TYPE_HERO);
    this.watch(TipRedPoints, () => this.tab_mix.showRedPoints(mixRedPoints()));
    this.watch(gameData.game.silverNum, () => this.drawPrice());
    this.breathing.play({ loop: true });
    // Not drawn here: it is the scene of the batch screen that `btn_mixbatch` opens.
    this.prefetch([ALTAR]);
  }

  /** A time-out closes all dialogs. */
  override onClosed() {
    callGuideBack();
  }

  /**
   * `buttonAdd` hands this layer to the popup and sets `putIndex` beforehand. Whatever lay in that
   * slot is replaced.
   */
  FlushCost(material: Material) {
    this.put(this.putIndex, material);
  }

  ButtonAuto() {
    const { placed, quality, selectTab: tab } = this;
    const kind = tab === MIX_TYPE.TYPE_HERO ? MIX_TYPE.TYPE_AUTOHERO : MIX_TYPE.TYPE_AUTOEQUIP;
    const isFull = placed.length === MATERIALS_PER_SYNTHESIS;
    // An empty ring takes any quality, a partly filled one asks for its own, and a full one for
    // the next. Three of quality 2 ask for 2, five of them for 3, so repeated taps climb through
    // the qualities.
    const wanted = quality === undefined ? ANY_QUALITY : quality + (isFull ? 1 : 0);
    // A reply that comes after a change of tab is dropped, because its materials would be of the
    // wrong kind.
    this.ask(
      CMD_BAG_HERO_LVUP,
      { kind, flag: true, quality: wanted, start: -1, end: -1, except: this.getPutArray() },
      { done: ({ entries }) => tab === this.selectTab && this.insertPut(entries as Material[]), failed: showError },
    );
  }

  ButtonMix() {
    // Only an empty ring is stopped here; an incomplete set is sent as it is.
    if (this.placed.length === 0) return showTipLayer(TEXT_MIX_INFO1_1);
    this.till.ask(
      CMD_MIX_DATA,
      { type: this.selectTab, quality: this.quality ?? 0, batch: false, count: 1, materials: this.getPutArray() },
      {
        done: (reply) => this.playOut(mixRewards(reply)),
        other: anyOf(MIX_REFUSALS, callGuideBack),
      },
    );
  }

  private get selectTab() {
    return this.tab_mix.selectedIndex;
  }

  private get placed() {
    return this.putList.filter((material) => material !== undefined);
  }

  /**
   * The first occupied slot speaks for the whole set. This holds because `buttonAdd` passes the
   * quality on to the popup and `insertPut` clears the ring when another quality arrives.
   */
  private get quality() {
    const [first] = this.placed;
    return first && qualityOf(first);
  }

  private getPutArray() {
    return this.placed.map(({ uniqueid }) => uniqueid);
  }

  private buttonAdd(index: number) {
    const quality = this.placed.length === 0 ? ANY_QUALITY : this.quality;
    if (quality === undefined) return;
    const kind = this.selectTab === MIX_TYPE.TYPE_HERO ? BAGLAYER_TYPE.TYPE_HERO : BAGLAYER_TYPE.TYPE_EQUIP;
    this.putIndex = index;
    vzSoundManager.playEffect(res.Sound.sound_btn);
    popUp(UI_Name_RoleRefine, kind, this, quality, this.getPutArray());
  }

  private insertPut(materials: readonly Material[]) {
    const [first] = materials;
    // A reply of fewer than a full set changes nothing, however many slots are free.
    if (!first || materials.length < MATERIALS_PER_SYNTHESIS) return showTipLayer(TEXT_MIX_INFO1_2);
    // The same quality tops up the ring, another replaces it. Only the first material is looked
    // at, so the list must be of one quality.
    if (qualityOf(first) !== this.quality) this.putList = [];
    for (const material of materials) {
      // Searched over the slots, since `putList` may be shorter than the ring. With slots 0 and 2
      // taken, five new materials fill 1, 3 and 4, and the last two are left out.
      const free = this.slots.findIndex((_, index) => !this.putList[index]);
      if (free >= 0 && !this.getPutArray().includes(material.uniqueid)) this.putList[free] = material;
    }
    this.drawSlots();
  }

  /** The popup waits for the animation, or for the screen's end if that comes first. */
  private playOut(rewards: Reward[]) {
    const letGo = holdRewardLayer(this, rewards);
    const reopen = this.till.keepShut();
    // Stops taps on the slots, buttons and tabs alike, so the set cannot change while it is being
    // drawn in.
    this.img_bigframe.eventMode = 'none';
    for (const slot of this.slots) slot.img_delete.visible = false;
    const done = () => {
      this.img_bigframe.eventMode = 'passive';
      // The animation leaves the slots shrunken and transparent at the centre; going back to frame
      // 0 returns them to the ring before they are drawn vacant.
      this.ani1.seek(0);
      this.cleanPut();
      letGo();
      reopen();
      callGuideBack();
    };
    this.ani1.play({ done });
  }

  private put(index: number, material: Material | undefined) {
    this.putList[index] = material;
    this.drawSlots();
  }

  private cleanPut() {
    this.putList = [];
    this.drawSlots();
  }

  private drawSlots() {
    for (const [index, { img_frame, img_delete }] of this.slots.entries()) {
      const material = this.putList[index];
      // A material without a known quality is drawn as a vacant slot.
      img_delete.visible = material !== undefined && qualityOf(material) !== undefined;
      if (material && img_delete.visible) img_frame.show(materialFace(material));
      else img_frame.showVacant();
    }
    btnAddClick(this.btn_mix, () => this.ButtonMix(), this.placed.length > 0 ? 'once' : undefined);
    this.drawPrice();
  }

  private drawPrice() {
    const { quality } = this;
    // The price is for one whole synthesis, so it is the same for one material as for five, and 0
    // for an empty ring.
    const price = (quality === undefined ? undefined : poolFor(this.selectTab, quality)?.consume) ?? 0;
    this.fot_price.value = price;
    setFotColor(this.fot_price, price, gameData.game.silverNum.get());
  }
}
screen(UI_Name_Mix, MixLayer);
firstArt(UI_Name_Mix, () => [FURNACE, RING_OF_LIGHT]);
