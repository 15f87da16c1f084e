/*
 * Drives the engine's controls, texts, inputs and loader in a real browser, by pointer events at
 * points within a node, and checks positions, drawn pixels, page elements and calls. Game time
 * moves by `pass`, while files take real time and are polled for; `stage.frame(0)` runs a frame
 * without letting game time go by. Stage, clock and loaded files are shared by all tests, which is
 * why `freshGame` runs before each, inputs are destroyed, spies are restored, and tests that need
 * a file to be fetched clear it first.
 */
import type { Sprite } from 'pixi.js';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { cdp, userEvent } from 'vitest/browser';
import { btnAddClick } from '@/ui/kit/buttons';
import { flick, freshGame, pass, pixelsOf, point, tap } from '@/ui/testing';
import {
  Box,
  Button,
  borrow,
  clearRes,
  clock,
  Digits,
  FrameAnimation,
  getRes,
  isLoading,
  isWorkingAhead,
  Label,
  List,
  load,
  Picture,
  pictureInfo,
  plate,
  prefetch,
  RichText,
  stage,
  TextInput,
  tween,
} from '.';

beforeEach(freshGame);

test('x and y place the anchor, also after a change of size; children count from the corner', () => {
  const parent = stage.add(new Box({ x: 300, y: 200, width: 100, height: 40, anchor: 0.5 }));
  const child = parent.add(new Box({ x: 10, y: 10 }));
  // The corner lies half the size before the anchor: 300 - 50 + 10 = 260 across and 200 - 20 + 10
  // = 190 down. With a width of 200 the corner moves to 200, and the child to 210.
  expect(child.getGlobalPosition()).toMatchObject({ x: 260, y: 190 });
  parent.width = 200;
  expect(child.getGlobalPosition()).toMatchObject({ x: 210, y: 190 });
});

test('a destroyed node takes its own and its children’s timers, tweens and belongings along', () => {
  const parent = stage.add(new Box());
  const child = parent.add(new Box());
  const late = vi.fn();
  const ended = vi.fn();
  clock.loop(child, 10, late);
  tween(child, { scale: 2 }, 50, { done: late });
  child.own(ended);
  parent.destroy();
  // The second call must do nothing: `ended` is expected once, not twice.
  parent.destroy();
  // Longer than both the loop's 10 ms and the tween's 50 ms, so either of them would have called
  // `late` had it outlived the node.
  pass(100);
  expect([late.mock.calls.length, ended.mock.calls.length, child.destroyed]).toEqual([0, 1, true]);
});

test('a tap goes to the topmost node that takes input, even an unseen or grey one, and to its last handler only', () => {
  const taps: string[] = [];
  const size = { width: 200, height: 200 };
  const below = stage.add(new Box(size)).onTap(() => taps.push('stale'));
  below.onTap(() => taps.push('below')).grey = true;
  // It covers `below` entirely. As long as it has no handler the first tap goes through it; once
  // it has one, it takes the second although its alpha is 0.
  const above = stage.add(new Picture('tongyong/heidi.png', { ...size, alpha: 0 }));
  tap(below);
  above.onTap(() => taps.push('above'));
  tap(below);
  expect(taps).toEqual(['below', 'above']);
});

test('words that hang out of a control are tapped as the control, but not the empty rest of their box', () => {
  const taps: string[] = [];
  const tapped = (node: Box, x: number, y: number) => {
    point('down', node, { x, y });
    point('up', node, { x, y });
    // Emptying the record gives each tap its own answer, and joining it would betray a tap that
    // two nodes have taken.
    return taps.splice(0).join();
  };
  const popup = stage.add(new Box({ width: 640, height: 1136 }).onTap(() => taps.push('popup')));
  const button = popup.add(new Box({ x: 200, y: 200, width: 80, height: 80 }).onTap(() => taps.push('button')));
  const caption = new Label('战斗统计', { size: 20, x: -60, y: 90, width: 200, height: 30, align: 'center' });
  button.add(new Box()).add(caption);
  button.add(new Picture('word/guanqia.png', { x: 40, y: 140, anchor: 0.5 }));
  const scrolledAway = new Label('战斗统计', { size: 20, y: 200 });
  button.add(new Box({ width: 80, height: 80 }).clip()).add(scrolledAway);
  // Four characters of size 20 are 80 wide and centred in a box of 200, so the words reach from 60
  // to 140. The taps at 65 and 135 meet them, those at 55 and 145 below only the empty box. The
  // picture counts as well, though its centre at 140 is far beneath the button's 80.
  expect([tapped(caption, 65, 15), tapped(caption, 135, 15), tapped(button, 40, 140)]).toEqual(Array(3).fill('button'));
  // The last of these lies at y 200 in a clipped box 80 high: what the clip hides must not catch
  // taps for the button.
  expect([tapped(caption, 55, 15), tapped(caption, 145, 15), tapped(scrolledAway, 10, 10)]).toEqual(
    Array(3).fill('popup'),
  );
  caption.visible = false;
  expect(tapped(caption, 65, 15)).toBe('popup');

  const tick = popup.add(new Box({ x: 180, y: 400, width: 40, height: 40, anchor: [0, 0.5], scale: 1.25 }));
  const words = tick.onTap(() => taps.push('tick')).addBeside(new Label('全选', { x: 100, y: 400, anchor: [0, 0.5] }));
  expect([tapped(words, 10, 10), tapped(tick, -5, 20)]).toEqual(['tick', 'popup']);
  // The label keeps to the coordinates of the parent and does not take on the scale of its
  // control: two characters end at 100 + 44 = 144, where a scale of 1.25 would have put them at
  // 155.
  expect(words.toGlobal({ x: words.width, y: 0 })).toMatchObject({ x: 144, y: 389 });
});

test('whoever presses a control at the edge of its words taps on it, though they grow away from beneath his finger', () => {
  const tapped = vi.fn();
  const button = stage.add(new Box({ x: 300, y: 300, width: 80, height: 80, anchor: 0.5 }));
  btnAddClick(button, tapped);
  const caption = button.add(new Label('战斗统计', { size: 20, x: 40, y: 100, anchor: 0.5 }));
  // One unit below the upper edge of the words. They hang below the button's centre, so when it
  // grows about that centre the edge moves down and leaves the finger outside.
  const { x, y } = caption.toGlobal({ x: caption.width / 2, y: 1 });
  const liftsAt = (slip: number) => {
    point('down', stage, { x, y });
    point('up', stage, { x, y: y + slip });
    return tapped.mock.calls.length;
  };
  // The count runs on from one call to the next. Lifting 60 lower is off the words and must add
  // nothing, so the 1 comes from lifting in place.
  expect([liftsAt(60), liftsAt(0)]).toEqual([0, 1]);
});

test('pictures and digits have their size before their pixels', () => {
  const { w = 0, h = 0 } = pictureInfo('tongyong/plaque.png') ?? {};
  // Only the width is given, and the height has to follow in proportion from the listed size,
  // without waiting for the file.
  expect(new Picture('tongyong/plaque.png', { width: w / 2 }).height).toBe(h / 2);
  expect(new Digits('res/num_UI.png', { value: 1234 }).width).toBe(4 * (pictureInfo('res/num_UI.png')?.advance ?? 0));
});

test('a number keeps its figures until those of its next sheet have come', async () => {
  const digits = stage.add(new Digits('res/num_UI.png', { value: 88 }));
  const hasCome = () => vi.waitUntil(() => !digits.lacksArt, { timeout: 60_000 });
  const drawn = () => pixelsOf(digits, digits).join();
  await hasCome();
  const white = drawn();
  // Without this the sheet might still be loaded from before, and there would be no gap in which
  // the old figures have to stay.
  clearRes('res/num1_UI.png');
  digits.sheet = 'res/num1_UI.png';
  expect([digits.lacksArt, drawn() === white]).toEqual([true, true]);
  await hasCome();
  expect(drawn()).not.toBe(white);
});

test('what is first drawn grey while the context is lost a second time shows when it is back', async () => {
  const { canvas, gl } = stage.renderer;
  const power = gl.getExtension('WEBGL_lose_context');
  const change = (event: string, act?: () => void) =>
    new Promise((resolve) => {
      // A context may only be restored once the news of its loss has gone round.
      canvas.addEventListener(event, () => setTimeout(resolve), { once: true });
      act?.();
    });
  const lose = () => change('webglcontextlost', () => power?.loseContext());
  const regain = () => change('webglcontextrestored', () => power?.restoreContext());
  await lose();
  await regain();
  // The node must be made and first drawn during this second loss, so nothing it needs for its
  // grey can be created on the graphics card until the context returns.
  await lose();
  const control = stage.add(new Box({ width: 10, height: 10 }));
  control.addChild(plate('#ff0000', { width: 10, height: 10 }));
  control.grey = true;
  stage.frame(0);
  await regain();
  stage.frame(0);
  const [red, green, blue, alpha] = pixelsOf(stage, { x: 2, y: 2, width: 1, height: 1 });
  expect([red === green, green === blue, alpha]).toEqual([true, true, 255]);
  // Equal channels alone would also pass for opaque black, so the red plate must have left some
  // brightness.
  expect(red).toBeGreaterThan(0);
});

test('a stage that is kept upright turns with the phone, and not when a keyboard leaves the page wider than high', () => {
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
  const page = vi.spyOn(stage, 'clientSize', 'get');
  stage.setScaleMode('fill', true);
  // A keyboard takes height and leaves the width alone: 360 by 300 is still the upright phone,
  // though wider than high. Only when the width itself changes to 616 has the phone been turned,
  // and there a keyboard leaves 616 by 160 without any effect on the angle.
  const angles = [
    [360, 616],
    [360, 300],
    [616, 360],
    [616, 160],
    [360, 616],
  ].map(([width = 0, height = 0]) => {
    page.mockReturnValue({ width, height });
    dispatchEvent(new Event('resize'));
    return stage.angle;
  });
  vi.restoreAllMocks();
  // The stage is shared, so later tests would otherwise run with the upright mode still set.
  stage.setScaleMode('showAll');
  expect(angles).toEqual([0, 0, -90, -90, 0]);
});

test('texts know their size at once, and a label shrinks rather than overflow', () => {
  const rich = new RichText('一二三四五六七<br/>八', { width: 100, size: 20 });
  // Five characters of size 20 fill the width of 100, so seven take two lines and the break adds a
  // third: three lines of 20 with two gaps of 5 make 70.
  expect(rich.textHeight).toBe(3 * 20 + 2 * 5);
  const label = new Label('一二', { width: 100, size: 20 });
  expect(label.textWidth).toBeCloseTo(40);
  label.text = '一二三四五六七八九十';
  // Ten characters would need 200, so the label has to halve them to stay within its 100.
  expect(label.textWidth).toBeCloseTo(100);
});

test('a button that is no longer selected looks as it did before', () => {
  // The selected look brings an outline that the plain one does not name. Going back must
  // therefore remove it, not merely set the size to 20 again.
  const tab = stage.add(new Button('tongyong/tab.png', { look: { size: 20 }, selectedLook: { size: 24, outline: 2 } }));
  const { look } = tab.lab_text;
  tab.selected = true;
  tab.selected = false;
  expect(tab.lab_text.look).toEqual(look);
});

describe('a list', () => {
  function longList() {
    const made = vi.fn(() => new Box({ width: 200, height: 100 }));
    // Two cells of 200 fill a row. The negative gap sets rows 90 apart though cells are 100 high,
    // so neighbours overlap by 10, and 1000 items make 500 rows.
    const list = stage.add(new List(made, { width: 400, height: 500, columns: 2, gapY: -10 }));
    const tapped: number[] = [];
    const fill = (length: number) =>
      list.fill(Array.from({ length }), (cell, _, index) => cell.onTap(() => tapped.push(index)));
    fill(1000);
    return { list, made, tapped, fill };
  }

  test('reuses its cells, and shows the right ones wherever it stands', () => {
    const { list, made, tapped, fill } = longList();
    for (let y = 0; y <= 9000; y += 45) list.scrollY = y;
    // A height of 500 can touch seven rows at most, since (500 + 100) / 90 is just under 7, which
    // makes 14 cells for two columns. More would mean that scrolling creates cells instead of
    // reusing them.
    expect(made.mock.calls.length).toBeLessThanOrEqual(14);
    tap(list.cellAt(203));
    expect(tapped).toEqual([203]);
    fill(3);
    // Three items make two rows, 190 high, which fit without scrolling. The list must come back
    // from 9000 to 0, place item 2 at the start of the second row, and no longer know an item 3.
    expect([list.scrollY, list.cellAt(2)?.y, list.cellAt(3)]).toEqual([0, 90, undefined]);
  });

  test('never shows two cells on one place, whichever way it is scrolled', () => {
    const { list, made } = longList();
    for (const y of [0, 95, 0, 400, 310, 1000, 905, 130]) {
      list.scrollY = y;
      // The mock remembers every cell that was ever made, so a reused cell that was left visible
      // on another's place is found too.
      const cells = made.mock.results.map(({ value }) => value as Box);
      const seen = cells.filter((cell) => cell.visible && cell.y < y + 500 && cell.y + 100 > y);
      expect(new Set(seen.map((cell) => `${cell.x} ${cell.y}`)).size).toBe(seen.length);
    }
  });

  test('follows a drag without tapping, springs back from beyond its start, and is tappable again', () => {
    const { list, tapped } = longList();
    point('down', list, { x: 100, y: 130 });
    point('move', list, { x: 100, y: 150 });
    point('move', list, { x: 100, y: 230 });
    expect(list.scrollY).toBeLessThan(0);
    point('up', list, { x: 100, y: 230 });
    pass(2000);
    // Adding 0 turns a -0 left by springing back into 0, which `toEqual` tells apart.
    expect([list.scrollY + 0, tapped]).toEqual([0, []]);
    tap(list.cellAt(1));
    expect(tapped).toEqual([1]);
  });

  test('is not tapped by the fingers that have scrolled it, nor by those that lay still meanwhile', () => {
    const { list, tapped } = longList();
    const [still, thumb, other] = [2, 3, 4];
    point('down', list, { x: 300, y: 50 }, still);
    point('down', list, { x: 100, y: 300 }, thumb);
    for (const y of [285, 270, 250]) point('move', list, { x: 100, y }, thumb);
    point('down', list, { x: 100, y: 50 }, other);
    point('up', list, { x: 100, y: 250 }, thumb);
    point('up', list, { x: 100, y: 50 }, other);
    point('up', list, { x: 300, y: 50 }, still);
    // The thumb has gone from 300 to 250, and the list has followed it by the full 50. Both other
    // fingers lift after the thumb, so the list has to remember that they were down while it
    // scrolled.
    expect([list.scrollY, tapped]).toEqual([50, []]);
    pass(1000);
    tap(list.cellAt(2));
    expect(tapped).toEqual([2]);
  });

  test('is only stopped by a touch for as long as it visibly glides', () => {
    const { list, tapped } = longList();
    for (const [speed, taps] of [
      [0.2, 0],
      [0.05, 1],
    ] as const) {
      flick(list, 100, [400, 360, 320, 280]);
      // Runs on in steps of 10 ms until a step covers less than 10 times the speed, which is 2
      // units for 0.2 and half a unit for 0.05. `NaN` makes the first comparison fail, so at least
      // one step is taken.
      for (let before = Number.NaN; !(list.scrollY - before < 10 * speed); pass(10)) before = list.scrollY;
      tap(list);
      const { scrollY } = list;
      pass(300);
      // Either touch must halt the list, but only the one during the slow remainder may also count
      // as a tap. The record is not emptied in between, so the 1 belongs to the second round
      // alone.
      expect([list.scrollY, tapped.length]).toEqual([scrollY, taps]);
    }
  });

  test('returns from beyond its end when the phone takes the touch away, and takes the next tap', () => {
    const { list, tapped } = longList();
    point('down', list, { x: 100, y: 100 });
    point('move', list, { x: 100, y: 200 });
    point('cancel', list, { x: 100, y: 200 });
    pass(2000);
    expect(list.scrollY + 0).toBe(0);
    tap(list.cellAt(1));
    expect(tapped).toEqual([1]);
  });

  test('keeps a tap handler of its own, which a drag does not call', () => {
    const list = stage.add(new List(() => new Box({ width: 200, height: 100 }), { width: 200, height: 300 }));
    const tapped = vi.fn();
    list.onTap(tapped).fill(Array.from({ length: 20 }), () => {});
    point('down', list, { x: 100, y: 200 });
    point('move', list, { x: 100, y: 100 });
    point('up', list, { x: 100, y: 100 });
    // The glide must be over, or the first of the following taps would merely stop the list.
    pass(5000);
    expect(tapped).not.toHaveBeenCalled();
    for (const times of [1, 2]) {
      tap(list);
      pass(100);
      expect(tapped).toHaveBeenCalledTimes(times);
    }
  });

  test('a row of it that scrolls sideways lets go when the list is dragged instead', () => {
    const sideways = { width: 200, height: 100, direction: 'horizontal' } as const;
    const makeRow = () => new List(() => new Box({ width: 100, height: 100 }), sideways);
    const list = stage.add(new List(makeRow, { width: 200, height: 300 }));
    list.fill(Array.from({ length: 20 }), (row) => row.fill(Array.from({ length: 9 }), () => {}));
    const row = list.cellAt(2);
    point('down', list, { x: 150, y: 250 });
    point('move', list, { x: 150, y: 200 });
    point('up', list, { x: 150, y: 200 });
    // The finger is already up and the list has had the drag. A row that had not let go would now
    // scroll by up to 130, for which its nine cells of 100 in a width of 200 leave room.
    point('move', list, { x: 20, y: 200 });
    expect(list.scrollY).toBe(50);
    expect(row?.scrollX).toBeCloseTo(0);
  });

  test('tells once that its end is reached, and again after the next page', () => {
    const { list, fill } = longList();
    const onEnd = vi.fn();
    list.onEnd = onEnd;
    list.scrollToIndex(999);
    // Arriving at the same end a second time must not ask for another page; only the longer list
    // makes the end new again, which gives two calls in all.
    list.scrollToIndex(999);
    fill(1060);
    list.scrollToIndex(1059);
    expect(onEnd).toHaveBeenCalledTimes(2);
  });
});

test('an input hides a password and leaves nothing on the page', () => {
  const input = stage.add(new TextInput({ width: 200, height: 50, password: true }));
  tap(input);
  const field = document.querySelector('input') as HTMLInputElement;
  field.value = 'secret';
  // Setting the value from a script fires no event, so the test has to send the one that typing
  // would.
  field.dispatchEvent(new Event('input'));
  expect([input.text, field.type]).toEqual(['secret', 'password']);
  input.destroy();
  expect(document.querySelector('input')).toBeNull();
});

describe('what is being typed', () => {
  function typeInto(input: TextInput, text: string) {
    tap(input);
    const field = document.querySelector<HTMLInputElement | HTMLTextAreaElement>('input, textarea');
    if (!field) throw new Error('There is no field');
    // Writes over whatever the field has selected, as a key press would, and leaves the caret
    // behind it. That is how the tests notice what the control selects on opening.
    field.setRangeText(text, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
    field.dispatchEvent(new Event('input'));
    return field;
  }

  test('goes on where it ended, and replaces only what the game has filled in', () => {
    const input = stage.add(new TextInput({ width: 200, height: 50 }));
    input.text = '20';
    for (const part of ['关', '羽']) {
      typeInto(input, part);
      input.blur();
    }
    // '20' was set by the game, so the first character replaces it. The second is typed after a
    // blur into text that is the player's own, and is added to it.
    expect(input.text).toBe('关羽');
    input.destroy();
  });

  test('is as long as the server counts it: an emoji is one, and the last that was typed gives way', () => {
    const input = stage.add(new TextInput({ width: 200, height: 50, maxLength: 4 }));
    const field = typeInto(input, '😀😀😀');
    field.setSelectionRange(2, 2);
    field.setRangeText('天下', 2, 2, 'end');
    field.dispatchEvent(new Event('input'));
    // Five characters are one too many, and 下, typed last, goes rather than the emoji at the end.
    // The caret counts in UTF-16 units, two for the first emoji and one for 天, hence 3.
    expect([input.text, field.selectionStart]).toEqual(['😀天😀😀', 3]);
    input.destroy();
  });

  test('loses what an emoji is made of only together: a family at the limit does not become a smaller one', () => {
    const input = stage.add(new TextInput({ width: 200, height: 50, maxLength: 8 }));
    typeInto(input, '天👨‍👩‍👧‍👦🇨🇳');
    // Counted in code points: the family is four people and three joiners, so 天 and the family
    // make exactly 8, and the flag, two more, goes whole. After 天下 the family would make 9, and is
    // dropped altogether instead of losing one member.
    expect(input.text).toBe('天👨‍👩‍👧‍👦');
    input.text = '';
    typeInto(input, '天下👨‍👩‍👧‍👦');
    expect(input.text).toBe('天下');
    input.destroy();
  });

  test('does not lose its end to a blank in front, which only a longer text keeps', () => {
    const typed = [{}, { wrap: true }, { password: true }].map((kind) => {
      const input = stage.add(new TextInput({ width: 200, height: 50, maxLength: 2, ...kind }));
      typeInto(input, ' 天下');
      input.destroy();
      return input.text;
    });
    // With a limit of 2, the single line drops the blank first and so has room for both
    // characters. The wrapped field and the password keep the blank, which uses up one of the two
    // places.
    expect(typed).toEqual(['天下', ' 天', ' 天']);
  });

  test('can be taken back after the limit has cut it, in steps that all show', async () => {
    const input = stage.add(new TextInput({ width: 200, height: 50, maxLength: 4 }));
    tap(input);
    const press = async (key: string) => {
      await userEvent.keyboard(key);
      return input.text;
    };
    await press('1234');
    // Where another step begins.
    document.querySelector('input')?.select();
    await cdp().send('Input.imeSetComposition', { text: 'tianxia', selectionStart: 7, selectionEnd: 7 });
    // While the input method is composing, the field may exceed the limit and the text stays as it
    // was. Cutting at this point would disturb the composition.
    expect([document.querySelector('input')?.value, input.text]).toEqual(['tianxia', '1234']);
    await cdp().send('Input.insertText', { text: '天下天下天下' });
    expect(await press('56')).toBe('天下天下');
    // One step back leads to the text before the composition and one forward to the cut text, so
    // neither the uncut six characters nor the refused 56 appear as a step.
    expect([await press('{Control>}z{/Control}'), await press('{Control>}y{/Control}')]).toEqual(['1234', '天下天下']);
    input.destroy();
  });

  test('is laid out on the canvas only when typing ends, or a long letter would lag', () => {
    const input = stage.add(new TextInput({ width: 400, height: 200, wrap: true }));
    const { shown } = input as unknown as { shown: Label };
    typeInto(input, '天下');
    expect(shown.text).toBe('');
    input.blur();
    expect(shown.text).toBe('天下');
    input.destroy();
  });

  test('shows no line below its field', () => {
    const input = stage.add(new TextInput({ width: 200, height: 60, wrap: true }));
    input.text = '天\n'.repeat(6);
    const hasInk = (y: number) => pixelsOf(stage, { y, width: 200, height: 40 }).some((value) => value > 0);
    expect([hasInk(0), hasInk(70)]).toEqual([true, false]);
    input.destroy();
  });

  test('keeps its lines where they are when typing ends', () => {
    const input = stage.add(new TextInput({ width: 400, height: 200, size: 22, wrap: true }));
    const { lineHeight } = getComputedStyle(typeInto(input, '天\n下'));
    const label = new Label('天\n下', { size: 22, wrap: true });
    // Two lines and one gap, less one line of 22, leave the distance from one line to the next,
    // which is what the page calls the line height.
    expect(Number.parseFloat(lineHeight)).toBe(label.textHeight - 22);
    input.destroy();
  });

  test('lies beneath what opens above it, and ends with the tap on a button, which counts', () => {
    const input = stage.add(new TextInput({ width: 200, height: 50 }));
    const field = typeInto(input, '天');
    const isOnPage = () => [field.isConnected, field.style.opacity !== '0'];
    stage.frame(0);
    expect(isOnPage()).toEqual([true, true]);
    const popup = stage.add(new Box({ width: 300, height: 300 }));
    const sent = vi.fn(() => input.text);
    popup.onTap(sent);
    stage.frame(0);
    // Covered, the field turns invisible but stays on the page, so the typing is not ended merely
    // because something has opened above it.
    expect(isOnPage()).toEqual([true, false]);
    point('down', popup);
    expect(field.isConnected).toBe(true);
    point('up', popup);
    // The field goes only when the finger lifts, and the handler of that same tap must already
    // read what was typed.
    expect([field.isConnected, sent.mock.results[0]?.value]).toEqual([false, '天']);
    input.destroy();
  });
});

test("an input leaves an input method's Enter to it, also in the way of Safari", () => {
  const input = stage.add(new TextInput({ width: 200, height: 50 }));
  const onEnter = vi.fn();
  input.onEnter = onEnter;
  tap(input);
  const press = (how: KeyboardEventInit) =>
    document.querySelector('input')?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', ...how }));
  press({ isComposing: true });
  // Safari can send this key press after the composition has ended, without `isComposing`; the key
  // code 229 still marks it as handled by the input method.
  press({ keyCode: 229 });
  expect(onEnter).not.toHaveBeenCalled();
  press({ keyCode: 13 });
  expect(onEnter).toHaveBeenCalledOnce();
  input.destroy();
});

describe('the loader', () => {
  test('completes a group in which files fail, and an animation that fails still ends', async () => {
    const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
    const progress: number[] = [];
    const { failed } = await load(['res/ui/tile_fret.png', 'res/none.json'], (share) => progress.push(share));
    // A file that fails counts towards the progress like any other, so whoever waits for the share
    // to reach 1 is not left hanging.
    expect([failed, progress]).toEqual([['res/none.json'], [0.5, 1]]);

    const done = vi.fn();
    stage.add(new FrameAnimation('res/ani/none.ani')).play('ani_skill', { done });
    // Each try also moves game time on by 20 ms, because the end of an animation comes with the
    // clock and not with real time.
    await expect.poll(() => [pass(20), done.mock.calls.length]).toContain(1);
    logged.mockRestore();
  }, 60000);

  test("fetches an animation's later actions when they are played, and shows the first until then", async () => {
    const path = 'res/ani/hero/zhangbao.ani';
    const frame = (figure: FrameAnimation) => (figure.children[0] as Sprite).texture.label;
    const figure = stage.add(new FrameAnimation(path, { play: 'ani_stand' }));
    await expect.poll(() => figure.lacksArt, { timeout: 50000 }).toBe(false);
    const fetched = vi.spyOn(window, 'fetch');
    const done = vi.fn();
    figure.play('ani_skill', { done });
    pass(5000);
    // Although 5000 ms go by, the action must not end unseen while its pictures are missing.
    expect([figure.lacksArt, frame(figure), done.mock.calls.length]).toEqual([true, `${path}#ani_stand/0`, 0]);

    await expect.poll(() => figure.lacksArt, { timeout: 50000 }).toBe(false);
    expect(fetched.mock.calls).toHaveLength(2);
    // The action starts with its first frame once it has arrived, and the time spent waiting is
    // not taken off it.
    expect(frame(figure)).toBe(`${path}#ani_skill/0`);
    pass(5000);
    expect(done).toHaveBeenCalledOnce();
    vi.restoreAllMocks();
  }, 60000);

  test('an animation stays as sharp as its file was painted, though a later page has the same action', async () => {
    const figure = stage.add(new FrameAnimation('res/ani/hero/zhangbao.ani', { play: false }));
    const shown = [];
    for (const action of ['ani_stand', 'ani_attack', 'ani_stand']) {
      figure.showFrame(action);
      await expect.poll(() => figure.lacksArt, { timeout: 50000 }).toBe(false);
      shown.push((figure.children[0] as Sprite).texture);
    }
    // The very same texture, not merely an equal one: the page fetched for the attack must not
    // replace what the first page gave for standing.
    expect(shown[2]).toBe(shown[0]);
  }, 60000);

  test('fetches again what is still shown, with growing pauses, and no longer what is not', async () => {
    const [shown, gone] = ['res/ui/xumu_shikong.webp', 'res/ui/xumu_hulaoguan.webp'];
    for (const path of [shown, gone]) clearRes(path);
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const fetched = vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('The line is cut'));
    const picture = stage.add(new Picture(shown));
    const other = stage.add(new Picture(gone));
    const attemptsAfter = async (ms: number) => {
      pass(ms);
      await expect.poll(isLoading, { timeout: 50000 }).toBe(false);
      return fetched.mock.calls.filter(([url]) => String(url).includes('xumu_')).length;
    };
    expect(await attemptsAfter(0)).toBe(2);
    other.destroy();
    // Attempts are counted from the start: two first ones, then one after 1000 ms for the picture
    // still shown. The next pause is 2000 ms, so the second step adds nothing and the third makes
    // it four.
    for (const [ms, attempts] of [
      [1000, 3],
      [1000, 3],
      [1000, 4],
    ] as const)
      expect(await attemptsAfter(ms)).toBe(attempts);
    vi.restoreAllMocks();
    await attemptsAfter(4000);
    expect([picture.lacksArt, getRes(gone)]).toEqual([false, undefined]);
  }, 60000);

  test('never frees what is still shown', async () => {
    const path = 'res/ui/tile_clouds.png';
    await load([path]);
    const giveBack = borrow(path, () => {});
    clearRes(path);
    // Clearing a borrowed file leaves it loaded; it takes another clearing after the loan is
    // returned to free it.
    expect(getRes(path)).toBeDefined();
    giveBack();
    clearRes(path);
    expect(getRes(path)).toBeUndefined();
  }, 60000);

  test('prefetches behind what is wanted now, onto the graphics card, and not what was given back', async () => {
    // No button leads to these, so nothing that another test has pressed may still hold them.
    const [wanted, foreseen, givenUp] = ['res/ui/tuijiantu.png', 'res/ui/paihangbangditu.png', 'res/ui/zhaolan_bg.png'];
    for (const path of [wanted, foreseen, givenUp]) clearRes(path);
    const fetched = vi.spyOn(window, 'fetch');
    const upload = vi.spyOn(stage.renderer.texture, 'initSource');
    const picture = stage.add(new Picture(wanted));
    // Given back before any frame has run, the wish is struck from the chores and its fetch never
    // starts.
    prefetch([givenUp])();
    const giveBack = prefetch([foreseen]);
    stage.frame(0);
    // The shown picture is still loading, so `workAhead` leaves the prefetch alone and there is
    // only the one request.
    expect([picture.lacksArt, fetched.mock.calls.length]).toEqual([true, 1]);

    await expect.poll(() => [stage.frame(0), isWorkingAhead()], { timeout: 50000 }).toContain(false);
    expect([picture.lacksArt, new Picture(foreseen).lacksArt, getRes(givenUp)]).toEqual([false, false, undefined]);
    // This picture was never put on the stage, so no drawing can have uploaded it, only the work
    // done ahead in calm frames.
    expect(upload.mock.calls.map(([source]) => source.label)).toContain(foreseen);
    giveBack();
    vi.restoreAllMocks();
  }, 60000);
});
