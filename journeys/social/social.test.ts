/*
 * Plays two long journeys through the social screens. In the first, two clients share one server,
 * and what one does has to show up at the other: a line of chat, a request for friendship, a gift.
 * In the second, one player works through mail, ranks and settings and leaves for the login.
 * Popups are cleared between steps, since they would take the next tap.
 */
import { expect, test } from 'vitest';
import { play } from '../harness';
import type { Player } from '../harness/player';
import { secondPlayer } from '../harness/secondPlayer';

async function tapAll(game: Player, ...paths: string[]) {
  for (const path of paths) await game.tap(path);
}

/**
 * The reward is awaited first, because dismissing at once might find nothing and leave it to cover
 * the next control.
 */
async function takeReward(game: Player) {
  await game.waitForScreen('RewardLayer');
  await game.dismissPopups();
}

/** As an input method does it: letters first, then the characters. The Enter that picks them sends nothing. */
async function compose(game: Player, letters: string, characters: string) {
  // A devtools session is needed because ordinary typing sends finished characters and knows no
  // composition. It exists in Chromium browsers.
  const session = await game.page.context().newCDPSession(game.page);
  await session.send('Input.imeSetComposition', { text: letters, selectionStart: 0, selectionEnd: letters.length });
  // 229 is the key code that browsers report for a key taken by the input method, even though the
  // key is Enter.
  await session.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', key: 'Enter', windowsVirtualKeyCode: 229 });
  await session.send('Input.insertText', { text: characters });
}

test('two players talk, become friends and exchange a gift', () =>
  play(async (demo) => {
    // The second player is made from the first, and the commands below that begin with his name
    // are meant for his account.
    const other = await secondPlayer(demo);
    await other.login('other');
    await other.server.command('@other level 30');
    // Entering anew spares him the announcements of all that has unlocked.
    await other.cutLine(() => other.server.command('drop'));
    await demo.begin();
    // The popups that greet him wait for an answer of their own, and may take the tap.
    await other.until('the chat', async () => {
      // A greeting may appear between the dismissal and the tap, so both are repeated until the
      // chat is really open.
      await other.dismissPopups();
      await other.tap('btn_chat');
      await other.settle();
      return other.isOpen('ChatLayer');
    });
    await tapAll(other, 'ChatLayer/tab_chat/1', 'ChatLayer/tit_chat');
    await compose(other, 'nihao', '你好');
    await other.page.keyboard.type('<span');
    await other.page.keyboard.press('Enter');

    // The '<' typed after the characters arrives as X, so the line reads 你好Xspan and is not taken
    // for markup. The button shows something before the text, hence a pattern bound just to the
    // end.
    await demo.waitForText('btn_chat/html_chat', /你好Xspan$/);
    await tapAll(demo, 'btn_chat', 'ChatLayer/tab_chat/1');
    const line = await demo.until('the line', async () => {
      // Another line may have come in after this one, so the last two are searched. The path found
      // is what until gives back.
      for (const at of [-1, -2]) {
        const path = `ChatLayer/panel_chat/${at}`;
        if ((await demo.find(`${path}/html_str`))?.text === '你好Xspan') return path;
      }
      return false;
    });
    await tapAll(demo, `${line}/img_bg2`, 'FriendInfoLayer/btn_zhenxing');
    await demo.waitForScreen('PlayerDetailLayer');
    await tapAll(demo, 'PlayerDetailLayer/board/btn_close');
    await demo.waitForClosed('PlayerDetailLayer');
    // For somebody who is not yet a friend this button sends a request, as the tip confirms,
    // whatever its name says.
    await demo.tap('FriendInfoLayer/btn_delete');
    await demo.waitForText('TipLayer/lab_text', '申请成功');

    await other.dismissPopups();
    await other.open('FriendLayer');
    await tapAll(other, 'FriendLayer/tab_friend/1', 'FriendLayer/list_apply/0/btn_ok');
    // The empty list shows that the request has been dealt with, so the new friend can be looked
    // for in the first tab.
    await other.waitFor('FriendLayer/list_apply/lab_none');
    await tapAll(other, 'FriendLayer/tab_friend/0', 'FriendLayer/list_friend/0/btn_send');
    await other.waitForText('FriendLayer/list_friend/0/btn_send/lab_text', '已赠送');
    await other.checkPage();

    await demo.dismissPopups();
    await tapAll(demo, 'folder3/btn_open', 'folder3/icon304');
    // The count includes the friendship just accepted by the other client.
    await demo.waitForText('FriendLayer/lab_relationnum', '我的好友:31/100');
    await demo.tap('FriendLayer/btn_allget');
    await takeReward(demo);
  }));

test('mail, worship and the settings, and out to another account', () =>
  play(async (game) => {
    await game.begin();
    await tapAll(game, 'folder3/btn_open', 'folder3/icon303');
    await game.bringInSight('MailLayer/lst_mail', '59');
    await game.tap('MailLayer/btn_allreceive');
    await game.waitForScreen('RewardLayer');
    await game.settle();
    // Entry 59 was brought into sight before, so taking everything must not throw the list back to
    // its top.
    expect(await game.isShown('MailLayer/lst_mail/59')).toBe(true);
    await takeReward(game);
    await game.open('MailLayer');
    await tapAll(game, 'MailLayer/lst_mail/0', 'MailRewardLayer/btn_delete');
    // The list had 60 letters, with indices up to 59. One has been deleted and 59 are left.
    await game.waitForText('MailLayer/lab_mailtip', /0\/59/);
    await game.waitForClosed('MailRewardLayer');
    await game.server.command('mail');
    await game.tap('MailLayer/btn_alldelete');
    // The letter sent just before is still unread, so deleting all the others leaves it as the
    // first entry.
    await game.waitForText('MailLayer/lst_mail/0/lab_name', '军师来信');
    await tapAll(game, 'MailLayer/lst_mail/0', 'MailRewardLayer/btn_delete');
    await game.waitFor('MailLayer/lab_noMail');

    await game.dismissPopups();
    await game.open('RankLayer');
    await game.tap('RankLayer/btn_worship');
    await game.waitForText('RankLayer/lab_renqi', '人气：861');
    // The mark has to be gone as soon as the worship is counted, before the reward is dismissed.
    expect(await game.isShown('RankLayer/lst_name/0/img_red')).toBe(false);
    await takeReward(game);

    await tapAll(game, 'topUI/img_head', 'SettingLayer/btn_changename');
    await game.type('ChangeNameLayer/tit_name', '常胜将军');
    await game.tap('ChangeNameLayer/btn_send');
    // The card in the settings beneath has to take the new name as well.
    await game.waitForText('SettingLayer/card/lab_name', '常胜将军');
    await game.waitForClosed('ChangeNameLayer');
    await game.tap('SettingLayer/btn_fankui');
    await game.type('FeedBackLayer/tit_text', 'more generals');
    await tapAll(game, 'FeedBackLayer/tab_sel/1', 'FeedBackLayer/btn_send');
    await game.waitForClosed('FeedBackLayer');
    await game.type('SettingLayer/tit_duihuan', 'fenghuo');
    await game.tap('SettingLayer/btn_duihuan');
    await takeReward(game);
    // The console is asked what the server has stored. The second tab chosen above makes it a
    // suggestion.
    expect(await game.server.command('feedback')).toContain('suggestion: "more generals"');

    // Leaving has to be confirmed, and the login screen then shows that the session is over.
    await tapAll(game, 'topUI/img_head', 'SettingLayer/btn_login', 'PromptBoardLayer/btn_ok');
    await game.waitForScreen('LoginLayer');
  }));
