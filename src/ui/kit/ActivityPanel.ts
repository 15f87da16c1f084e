import type { AskHandlers, CommandDefinition, RequestOf } from '@/core/net';
import { time2Str2 } from '@/core/timeFormat';
import { Box, Label, Picture } from '@/engine';
import type { Cause, State } from '@/session/state';
import { showError } from '../feedback';
import { View } from '../screens';
import { Countdown } from './Countdown';
import { COLOR, LOOK } from './looks';
import { TEXT_TIME_LEFT } from './texts';

/** The part of the activity frame that belongs to a panel: below the row of tabs, within the silk. */
export const PANEL_AREA = { x: 44, y: 290, width: 552, height: 680 };

const GAP = 10;
/** The words keep to the banner's shaded left; the rest belongs to its general or treasure. */
const WORDS = { x: 22, width: 320 };

export interface BannerOptions {
  /** Made by `activityBanner` in the art, at the same height. */
  painting?: string;
  height?: number;
}

/**
 * The base of the pages of the activity and welfare frame: a painted banner with headline, explanation and time left,
 * and a body for the rest. It covers the stage, but taps pass through to the frame wherever it has no control.
 */
export class ActivityPanel extends View {
  readonly img_banner = this.add(new Picture('', PANEL_AREA));
  readonly img_title = this.img_banner.add(new Picture('', { x: WORDS.x - 4, y: 42, anchor: [0, 0.5] }));
  readonly lab_title = this.img_banner.add(new Label('', { ...LOOK.name, ...WORDS, size: 46, y: 16 }));
  readonly lab_info = this.img_banner.add(
    new Label('', { ...LOOK.scene, ...WORDS, size: 19, y: 78, wrap: true, leading: 4 }),
  );
  /** Set `until` to show it. */
  readonly lab_time = this.img_banner.add(
    new Countdown({
      ...LOOK.scene,
      size: 19,
      color: COLOR.gold,
      x: WORDS.x,
      y: 154,
      words: (left) => TEXT_TIME_LEFT + time2Str2(left),
    }),
  );
  readonly body: Box;

  /** The body takes what the banner leaves: 552 x 480 below one of the usual height. */
  constructor({ painting = 'tongyong/lacquer.png', height = 190 }: BannerOptions = {}) {
    super();
    this.img_banner.skin = painting;
    this.img_banner.height = height;
    this.body = this.add(
      new Box({ ...PANEL_AREA, y: PANEL_AREA.y + height + GAP, height: PANEL_AREA.height - height - GAP }),
    );
  }

  protected override get details(): readonly Box[] {
    return [this.body];
  }

  /**
   * Asks for the activity as `keepAskingFor` does, and again when its time has run out. The panel draws from the state that
   * the reply is applied to, so claims and deliveries redraw it too.
   */
  keepShowing<Info extends CommandDefinition, Standing>(
    info: Info,
    state: Pick<State<Standing | undefined>, 'get' | 'watch'>,
    draw: (standing: Standing) => void,
    causes?: readonly Cause[],
  ) {
    const handlers = { failed: showError } as AskHandlers<Info>;
    const request = {} as RequestOf<Info>;
    this.watch(state, (standing) => {
      if (standing !== undefined) draw(standing);
    });
    this.lab_time.askAgain = this.keepAskingFor(info, request, handlers, causes);
  }

  /** The title is a word picture, or words to be set in brush lettering. */
  banner(title: string, explanation: string) {
    const isPicture = title.endsWith('.png');
    this.img_title.skin = isPicture ? title : '';
    this.lab_title.text = isPicture ? '' : title;
    this.lab_info.text = explanation;
  }
}
