/*
 * Tells how the social screens are reached: chat, friends, mail, ranks and settings. Most entries
 * open a screen and tap controls inside it through one helper. Screens that show a person or a
 * letter get it as an argument from the constants at the top, and the chat is filled by messages
 * sent from the server and typed by the player.
 */
import type { Player, Ways } from '../harness';

const STRANGER = {
  code: '90003',
  name: '江东小霸王侯',
  level: 150,
  fight: 1_234_567_890,
  viplv: 15,
  sid: 24,
  offical: 1003,
};
const LETTER = {
  id: 1,
  text: '主公讨贼有功，威震四方。天子闻之大悦，特遣使者持节犒赏三军。望主公再接再厉，早日匡扶社稷。',
};
/**
 * Three rewards of types 1, 2 and 3 in equal amounts. They are joined to the letter where its
 * screen is opened.
 */
const GIFTS = [1, 2, 3].map((type) => ({ type, id: -1, num: 20_000 }));

/**
 * Controls are named relative to the screen and tapped in order. With none given, the screen is
 * just opened.
 */
const within =
  (screen: string, ...controls: string[]) =>
  async (game: Player) => {
    await game.open(screen);
    for (const control of controls) await game.tap(`${screen}/${control}`);
  };

export const ways: Ways = {
  ChatLayer: {},
  async 'ChatLayer-server'(game) {
    await within('ChatLayer', 'tab_chat/1')(game);
    // The sender's details are kept apart from the text and spread into the message that is pushed
    // as JSON.
    const recruiter = { channel: 2, pid: 90001, pname: '青梅煮酒', unionname: '陷阵营', vip: 12, newbattlewin: true };
    const call = {
      ...recruiter,
      text: '【陷阵营】每战必到的来，爱睡懒觉的也行，打完再睡。',
      actionvalue: 1,
      unionid: 1,
    };
    await game.server.command(`push 2 ${JSON.stringify(call)}`);
    for (const text of ['各位好', '天下大势分久必合合久必分周末七国分争并入']) {
      // The server's clock moves on before each line, so the two do not bear the same time.
      await game.server.command('clock +3s');
      await game.type('ChatLayer/tit_chat', text);
      await game.tap('ChatLayer/btn_send');
      // Index -1 is the last line of the panel. The wait makes sure that the first text has
      // arrived before the second is typed.
      await game.waitForText('ChatLayer/panel_chat/-1/html_str', text);
    }
  },
  async 'ChatLayer-system'(game) {
    // The announcement is sent before the chat opens, so the system tab has to show a line that
    // came earlier.
    await game.server.command('chat 4 青梅煮酒鸿运当头，通过召唤获得了吕布！');
    await within('ChatLayer', 'tab_chat/3')(game);
    await game.pass(4000);
  },
  FriendLayer: {},
  'FriendLayer-applicants': within('FriendLayer', 'tab_friend/1'),
  'FriendLayer-blocked': within('FriendLayer', 'tab_friend/2'),
  'FriendLayer-find': within('FriendLayer', 'btn_add'),
  'FriendLayer-delete': within('FriendLayer', 'btn_delete'),
  'FriendLayer-empty': { account: 'newcomer' },
  FriendInfoLayer: (game) => game.open('FriendInfoLayer', STRANGER, 'RankLayer'),
  MailLayer: {},
  async 'MailLayer-read'(game) {
    // Taking everything brings up rewards, which are dismissed before the new mails are sent and
    // the screen is opened again.
    await within('MailLayer', 'btn_allreceive')(game);
    await game.waitForScreen('RewardLayer');
    await game.dismissPopups();
    await game.prepare('mail 1', 'mail 1 1 100');
    await game.open('MailLayer');
  },
  'MailLayer-empty': { account: 'newcomer' },
  // The letter and its gifts are passed in directly, so no mail has to exist on the server.
  MailRewardLayer: (game) => game.open('MailRewardLayer', {}, { ...LETTER, reward: GIFTS }),
  RankLayer: {},
  'RankLayer-office': (game) => game.open('RankLayer', 2),
  'RankLayer-stages': (game) => game.open('RankLayer', 4),
  'RankLayer-heroes': (game) => game.open('RankLayer', 5),
  SettingLayer: {},
  ChangeNameLayer: {},
  // Merely closing it would leave the VIP picture behind; after a way with steps the client enters anew.
  ChangeNameNewLayer: (game) => game.open('ChangeNameNewLayer'),
  async FreeVipLayer(game) {
    // The screen is reached by asking for a change of name, not opened directly.
    await within('ChangeNameNewLayer', 'btn_change')(game);
    await game.waitForScreen('FreeVipLayer');
  },
  ChangeHeadLayer: within('ChangeHeadLayer', 'lst_head/1'),
  'ChangeHeadLayer-newcomer': { account: 'newcomer' },
  FeedBackLayer: {},
};
