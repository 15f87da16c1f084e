import type { CommandDefinition, ReplyHandlers, RequestOf } from '@/core/net';
import { IN_BACKGROUND } from '@/core/net';
import type { State } from '@/core/state';
import { time2Str2 } from '@/core/timeFormat';
import { Box, Label, Picture } from '@/engine';
import { showError } from '../feedback';
import { View } from '../screens';
import { Countdown } from './Countdown';
import { COLOR, LOOK } from './looks';
import { TEXT_TIME_LEFT } from './texts';

/** The part of the activity frame that belongs to a panel: below the row of tabs, within the silk. */
export const PANEL_AREA = { x: 44, y: 290, width: 552, height: 680 };

const BANNER_HEIGHT = 150;
const GAP = 10;

/**
 * The base of the pages of the activity and welfare frame: a banner with headline, explanation and time left, and a
 * body for the rest. It covers the stage, but taps pass through to the frame wherever it has no control.
 */
export class ActivityPanel extends View {
  readonly img_banner = this.add(new Picture('tongyong/lacquer.png', { ...PANEL_AREA, height: BANNER_HEIGHT }));
  readonly img_clouds = this.img_banner.add(
    new Picture('res/ui/tile_clouds.png', {
      x: 6,
      y: 6,
      width: PANEL_AREA.width - 12,
      height: BANNER_HEIGHT - 12,
      tiled: true,
    }),
  );
  readonly img_emblem = this.img_banner.add(
    new Picture('', { x: 476, y: BANNER_HEIGHT / 2, height: 108, anchor: 0.5 }),
  );
  readonly lab_title = this.img_banner.add(new Label('', { ...LOOK.name, x: 24, y: 16, width: 390 }));
  readonly lab_info = this.img_banner.add(
    new Label('', { ...LOOK.lightNote, color: COLOR.cream, x: 24, y: 64, width: 390, wrap: true, leading: 4 }),
  );
  /** Set `until` to show it. */
  readonly lab_time = this.img_banner.add(
    new Countdown({
      ...LOOK.light,
      size: 19,
      color: COLOR.gold,
      x: 24,
      y: 116,
      words: (left) => TEXT_TIME_LEFT + time2Str2(left),
    }),
  );
  readonly body = this.add(
    new Box({ ...PANEL_AREA, y: PANEL_AREA.y + BANNER_HEIGHT + GAP, height: PANEL_AREA.height - BANNER_HEIGHT - GAP }),
  );

  /**
   * Asks for the activity now, and again when its time has run out. The panel draws from the state that the reply is
   * applied to, so claims and deliveries redraw it too. `refusals` are for the codes besides 1 and 2.
   */
  follow<Info extends CommandDefinition, Standing>(
    info: Info,
    state: Pick<State<Standing | undefined>, 'get' | 'watch'>,
    draw: (standing: Standing) => void,
    refusals?: NoInfer<ReplyHandlers<Info>>,
  ) {
    const handlers = { 2: showError, ...refusals } as ReplyHandlers<Info>;
    const request = {} as RequestOf<Info>;
    this.lab_time.askAgain = () => this.ask(info, request, handlers, IN_BACKGROUND);
    this.watch(state, (standing) => {
      if (standing !== undefined) draw(standing);
    });
    this.ask(info, request, handlers);
  }

  banner(title: string, explanation: string, emblem = '') {
    this.lab_title.text = title;
    this.lab_info.text = explanation;
    this.img_emblem.skin = emblem;
  }
}
