/*
 * Plays taps with set pauses on controls with different stakes and compares what was heard. Each
 * action leaves a word in a log, and a check reads the log and mostly empties it. A control
 * usually gets a second in sight before its first tap; the tests about new or covered things cut
 * that short. Messages to the player are checked as well.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import type { ClaimState } from '@/core/rewards';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { GoalList } from '@/ui/kit/GoalList';
import { flick, freshGame, pass, point, tapOn, toasts } from '@/ui/testing';
import { Box, clock, comeUnasked, keepPlace, List, type Stake, stage } from '.';

beforeEach(freshGame);

describe('what spends or decides hears a tap only for what the player has seen', () => {
  // The tests of this block share it and nothing empties it between them, so each has to take out
  // what it has logged.
  const done: string[] = [];
  const place = { x: 200, y: 200, width: 220 };
  const put = (name: string, stake?: Stake, where = place) => {
    const button = stage.add(new TextButton(name, 'gold', where));
    btnAddClick(button, () => done.push(name), stake);
    return button;
  };
  /** A row is used up by its tap, and the next moves up. */
  const rows = (ids: number[], isUsedUp = true) => {
    const list = stage.add(new List(() => new TextButton('', 'red', { anchor: 0 }), { width: 164, height: 200 }));
    // Filling makes new item objects even for ids that stay.
    const fill = (left: number[], words = '5 买') =>
      list.fill(
        left.map((id) => ({ id })),
        (row, { id }) => {
          // The length that push returns is never 0, so the row goes whenever isUsedUp is set. Of
          // 1 2 3 4, a tap on 1 leaves 2 3 4, and 2 is then the first.
          const use = () => done.push(String(id)) && isUsedUp && fill(left.filter((one) => one !== id));
          row.offer(words, 'red', use, 'once');
        },
      );
    fill(ids);
    // A function, as the first cell has to be looked up anew after each fill.
    return { first: () => list.cellAt(0) as Box, fill };
  };
  const tapEvery = (ms: number, ...buttons: (() => Box)[]) => {
    // As long as MEMORY_MS, so that the controls are known and earlier taps lie well back.
    pass(1000);
    for (const button of buttons) {
      tapOn(button());
      pass(ms);
    }
    return done.splice(0).join(' ');
  };
  const thrice = <T>(one: T) => [one, one, one];

  // Between 250 and 400 ms lies the pause that lets a second tap on the same place count for
  // 'once'. With 'again', or without a stake, 100 ms will do.
  test.each([
    [100, 'buy', '1', 'train train train', 'close close close'],
    [250, 'buy', '1', 'train train train', 'close close close'],
    [400, 'buy buy buy', '1 2 3', 'train train train', 'close close close'],
    [500, 'buy buy buy', '1 2 3', 'train train train', 'close close close'],
  ])('of three taps with %i ms between them', (ms, bought, used, trained, closed) => {
    const list = rows([1, 2, 3, 4]);
    expect(tapEvery(ms, ...thrice(list.first))).toBe(used);
    for (const [name, stake, expected] of [
      ['buy', 'once', bought],
      ['train', 'again', trained],
      ['close', undefined, closed],
    ] as const) {
      const button = put(name, stake);
      expect(tapEvery(ms, ...thrice(() => button))).toBe(expected);
    }
  });

  // Figures are levelled before words are compared: '5 买' and '1,200 买' both become '0 买', while
  // '买' stays as it is and so counts as another thing.
  test.each<[what: string, change: (list: ReturnType<typeof rows>) => void, isHeard: boolean]>([
    ['another row', ({ fill }) => fill([2]), false],
    ['another word', ({ fill }) => fill([1], '5 卖'), false],
    ['a price where there was none', ({ fill }) => fill([1], '买'), false],
    ['a higher price', ({ fill }) => fill([1], '1,200 买'), true],
  ])('%s just before the tap, or during it', (_, change, isHeard) => {
    const begin = () => {
      const list = rows([1], false);
      pass(1000);
      return list;
    };
    const before = begin();
    change(before);
    pass(20);
    tapOn(before.first());
    // A second list, laid over the first, so that the change can fall between pressing and letting
    // go.
    const during = begin();
    point('down', during.first());
    change(during);
    point('up', during.first());
    // One tap on each list: both must be heard, or neither.
    expect(done.splice(0).length).toBe(isHeard ? 2 : 0);
  });

  test('what something else has covered must have come into sight again', () => {
    const buy = put('buy', 'once');
    // It has the design's full size, the least at which findThings stops and leaves what lies
    // beneath unnoticed.
    const cover = () => stage.add(new Box({ width: 640, height: 1136, takesInput: true }));
    const tapsAfter = (ms: number) => {
      // Pauses of 400 ms make three taps, at 400, 800 and 1200; those of 700 and 850 make two.
      for (let passed = 0; passed < 1200; passed += ms) {
        pass(ms);
        tapOn(buy);
      }
      return done.splice(0).length;
    };
    // It goes by itself, and the tap that was to close it comes too late.
    const timed = cover();
    // Longer than MEMORY_MS, so no look that is kept still has the button in it.
    pass(3000);
    timed.destroy();
    pass(250);
    tapOn(buy);
    expect(done).toEqual([]);
    // Whoever taps it away taps on.
    for (const [ms, bought] of [
      [400, 2],
      [700, 1],
      [850, 2],
    ] as const) {
      const popup = cover();
      popup.onTap(() => popup.destroy());
      pass(1000);
      // Aimed at the button's place, but the popup lies over it and takes the tap. Had the button
      // heard it too, the count below would be one higher.
      point('down', buy);
      point('up', buy);
      expect([popup.destroyed, tapsAfter(ms)]).toEqual([true, bought]);
    }
  });

  test('what comes in sight only with an answer is new to him', () => {
    const buy = put('buy', 'once');
    // It keeps its place on the stage, but findThings passes over what is not renderable.
    buy.renderable = false;
    pass(3000);
    buy.renderable = true;
    pass(250);
    tapOn(buy);
    expect(done).toEqual([]);
    expect(tapEvery(0, () => buy)).toBe('buy');
  });

  test('the second tap of a quick pair belongs to what the first has hit, and does nothing if that has gone', () => {
    const tapsAfterClosing = (pauses: number[], stake?: Stake, claim?: number) => {
      const popup = stage.add(new Box({ width: 640, height: 1136 }));
      popup.onTap(() => {
        popup.destroy();
        if (claim) keepPlace(claim);
      });
      tapEvery(0, () => popup);
      // In the middle of where the popup was, and put there only after the popup has gone.
      const beneath = put('opened', stake, { ...place, x: 320, y: 568 });
      // The entries are evaluated in order: wait, tap, count. The last is kept, 1 for a tap that
      // was heard.
      const taps = pauses.map((ms) => [pass(ms), tapOn(beneath), done.splice(0).length][2]);
      beneath.destroy();
      return taps;
    };
    // Only the second tap is swallowed: the third is heard after 440 ms in all, though a second
    // one at 450 is not.
    expect(tapsAfterClosing([220, 220])).toEqual([0, 1]);
    expect(tapsAfterClosing([450, 450])).toEqual([0, 1]);
    expect(tapsAfterClosing([500])).toEqual([1]);
    // The taps fall at 400, 800, 1200 and 1600 ms, and only the last is past the 1300 that were
    // claimed.
    expect(tapsAfterClosing([400, 400, 400, 400], undefined, 1300)).toEqual([0, 0, 0, 1]);
    // Nor does a quick series end on a claim beneath, but claims follow one another.
    expect(tapsAfterClosing([350, 350, 350, 900, 200, 200], 'claim')).toEqual([0, 0, 0, 1, 1, 1]);
  });

  test.each<[what: string, offer: () => Box]>([
    [
      'what has opened by itself',
      () => {
        const popup = stage.add(new Box({ width: 640, height: 1136, takesInput: true }));
        comeUnasked(popup);
        // The button is first put on the stage, then moves into the popup.
        return popup.add(put('sold', 'once'));
      },
    ],
    [
      'what was free the last time',
      () => {
        const button = put('got', 'once');
        // This also takes the free tap's word out of the log, so it is not counted below.
        tapEvery(0, () => button);
        button.text = '250';
        return button;
      },
    ],
  ])('%s sells after a whole second without a tap, and says so', (_, offer) => {
    const tapsAt = (ms: number, count: number) => {
      const button = offer();
      const taps = [...Array(count)].map(() => [pass(ms), tapOn(button), done.splice(0).length][2]);
      (button.parent === stage ? button : button.parent)?.destroy();
      return taps;
    };
    // Each tap starts the second anew, so even the fourth, after 2400 ms, gets nothing.
    expect([toasts(), tapsAt(600, 4), toasts()]).toEqual([[], [0, 0, 0, 0], ['点得太快，请稍停片刻']]);
    expect([tapsAt(950, 4), tapsAt(1100, 1)]).toEqual([[0, 0, 0, 0], [1]]);
  });

  test('on a slow device a moment begins with the picture in which the thing is drawn', () => {
    pass(1000);
    const buy = put('buy', 'once');
    const picture = () => clock.advance(200);
    picture();
    picture();
    picture();
    // With a look at each picture, at 200, 400 and 600 ms, timeInSight counts from 400 - 2 * 30 =
    // 340. That makes 260 ms here, and 660 at the second tap.
    tapOn(buy);
    expect(done).toEqual([]);
    picture();
    picture();
    tapOn(buy);
    expect(done.splice(0)).toEqual(['buy']);
  });

  test('a neighbour counts at once, and so does what a finger has brought there', () => {
    // With 60 between them and a width of 56, the two do not overlap.
    const beside = { ...place, x: place.x + 60, width: 56 };
    const [left, right] = [put('left', 'once', { ...place, width: 56 }), put('right', 'once', beside)];
    expect(
      tapEvery(
        200,
        () => left,
        () => right,
        () => left,
      ),
    ).toBe('left right left');
    const { first } = rows([1, 2, 3, 4, 5, 6, 7, 8], false);
    pass(1000);
    const at = { x: 80, y: 160 };
    const list = first().parent?.parent as Box;
    tapOn(first());
    pass(200);
    flick(list, at.x, [at.y, 140, 100, 40]);
    // Some taps only stop it, also when it springs back from its end.
    for (const _ of [1, 2, 3]) {
      pass(100);
      point('down', list, at);
      point('up', list, at);
    }
    // The 8 has only just scrolled into place, yet it is heard without a wait, and just once in
    // three taps.
    expect(done.splice(0)).toEqual(['1', '8']);
  });

  test('a second thumb changes nothing', () => {
    // Both are 'once'; 'away' is only a name here. Each button's second tap comes 300 ms after its
    // first and is lost.
    const [kick, away] = [put('kick', 'once'), put('away', 'once', { ...place, y: 600 })];
    expect(
      tapEvery(
        150,
        () => kick,
        () => away,
        () => kick,
        () => away,
      ),
    ).toBe('kick away');
  });

  test('whoever taps on in vain is told why', () => {
    const buy = put('buy', 'once');
    // The first tap buys and two are in vain, which is not yet enough for the message. The next
    // round has three in vain.
    tapEvery(200, ...thrice(() => buy));
    expect(toasts()).toEqual([]);
    tapEvery(200, ...thrice(() => buy), () => buy);
    expect(toasts()).toEqual(['点得太快，请稍停片刻']);
  });
});

test('claims follow one another at once, but quick taps are not led away by the row that moves up', () => {
  const done: string[] = [];
  const rows = [...Array(2).fill('claimable'), ...Array(9).fill('notYet')] as ClaimState[];
  const list = stage.add(new GoalList({ x: 20, y: 200, width: 560, height: 400, compact: true }));
  const show = (claimed: number) =>
    list.show(
      rows.slice(claimed).map((state) => ({ text: '', rewards: [], state })),
      () => {
        done.push('claimed');
        show(claimed + 1);
      },
      () => done.push('left'),
    );
  show(0);
  const button = list.list.cellAt(0)?.btn_get;
  // Two taps claim. The other two meet a row that is not yet done and must not lead away.
  for (let taps = 0; taps < 4; taps++) tapOn(button);
  expect([done, toasts()]).toEqual([['claimed', 'claimed'], []]);
  const { x: clientX, y: clientY } = stage.toPage(list, { x: 280, y: 200 });
  for (const deltaY of [100, 100]) {
    stage.renderer.canvas.dispatchEvent(new WheelEvent('wheel', { clientX, clientY, deltaY }));
  }
  // Its cell now shows a row that was out of sight.
  tapOn(button);
  // The two claims are still in the log, so only its end is looked at.
  expect(done.at(-1)).toBe('left');
});
