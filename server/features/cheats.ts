/** Console commands for what otherwise takes days. */
import { CURRENCIES } from '@/core/currencies';
import { PUSH_TIP } from '@/core/messages';
import { amountOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { army, consoleCommand, count, grant, owned, profile, setVipLevel, spend, wholeNumber } from '../core';

// Experience restarts at 0, so progress made within the former level does not carry over.
consoleCommand('level N: sets the player level', (player, level) => {
  Object.assign(profile(player), { level: wholeNumber(level), exp: 0 });
});

consoleCommand('vip N: sets the VIP level', (player, level) => setVipLevel(player, wholeNumber(level)));

consoleCommand('name TEXT: renames the player from the next entry on', (player, ...words) => {
  profile(player).name = words.join(' ');
});

consoleCommand('herolevel N: sets the level of every hero, and with it the combat power', (player, level) => {
  for (const hero of army(player).heroes) hero.lv = wholeNumber(level);
});

// A reward without an ID is granted with id -1.
consoleCommand('give TYPE NUM [ID]: grants a reward of any kind', (player, type, num, id) => {
  grant(player, [{ type: wholeNumber(type), id: wholeNumber(id, -1), num: wholeNumber(num) }]);
});

// Takes away all the player owns of the currency and then grants the wanted total: going from 300
// to 50 spends 300 and gives 50.
consoleCommand(`currency KEY N: sets a total (${CURRENCIES.map(({ key }) => key).join(' ')})`, (player, key, total) => {
  const type = CURRENCIES.find((currency) => currency.key === key)?.type;
  if (!type) throw new Error(`No such currency: ${key}`);
  // Else the former total would count as spent.
  spend(player, [amountOf(type, owned(player, type))], { isStake: true });
  grant(player, [amountOf(type, wholeNumber(total))]);
});

consoleCommand('count KIND [AMOUNT]: announces that something happened', (player, kind, amount) =>
  count(player, wholeNumber(kind), wholeNumber(amount, 1)),
);

consoleCommand(
  'red ID [on | off | JSON]: pushes a red point, by number or TIP_TYPE name',
  (player, name = '', word = 'on') => {
    // A name found in TIP_TYPE wins, and anything else has to be a number.
    const id = (TIP_TYPE as Record<string, number>)[name] ?? wholeNumber(name);
    // A word that opens with a brace is parsed and sent as the record itself. Otherwise only "on"
    // shows the point, and any other word hides it, not just "off".
    player.push(PUSH_TIP, { id, record: word.startsWith('{') ? JSON.parse(word) : { display: word === 'on' } });
  },
);
