/*
 * Builds the rows for seals, their books and affixes, and for treasures, from short lists of
 * numbers. `tables` hands out one function per table, and rows are made when it is called. Affixes
 * are worked out book by book and level by level, while treasures form a chain in which each row's
 * base values come from the row before. Places in the lists become ids and links between rows, so
 * reordering a list changes the data.
 */
import { percent } from '@/core/format';
import { amountText, statisticName, statisticOfType } from '@/core/heroes/statisticTable';
import { BR, span } from '@/core/markup';
import { range } from '@/core/numbers';
import type { AffixRow } from '@/relics/seal/tables';
import { bookPage, HEAVENLY_BOOKS } from '../goods/items';
import { fieldsNamed, item } from '../rewards';
import { at, numbered, type TableWriters } from '../writer';

/** In basis points. */
const SEAL_BONUS = 1000;

/**
 * The order counts, since `growth` gives these four their field names by place.
 */
type Gains = readonly [attack: number, pdefense: number, sefense: number, life: number];

const growth = ([attackup, pdefenseup, sefenseup, lifeup]: Gains) => ({ attackup, pdefenseup, sefenseup, lifeup });
/**
 * The base values of whatever starts from zero: the books and the first treasure.
 */
const NOTHING = { attack: 0, pdefense: 0, sefense: 0, life: 0 };

/**
 * By the book's place in HEAVENLY_BOOKS, so both lists must keep the same order.
 */
const BOOK_GAINS: Gains[] = [
  [157, 6, 2, 157],
  [39, 6, 11, 157],
  [78, 27, 2, 78],
  [39, 13, 2, 315],
  [117, 10, 5, 141],
  [70, 10, 5, 236],
];

/**
 * One entry per level, shared by four families: a change here moves all four.
 */
const CHANCES = [10, 40, 60, 80, 100, 200, 300, 400, 500, 600];
/** By the code in its icon's name: a family's word, attribute type and amounts by level. */
const FAMILIES = {
  gj: ['攻', 1, [20, 40, 80, 160, 320, 667, 1350, 3350, 6000, 15000]],
  wf: ['物', 2, [15, 30, 60, 120, 240, 500, 1013, 2500, 4500, 10000]],
  ff: ['法', 3, [17, 34, 69, 136, 272, 567, 1148, 2857, 5100, 11500]],
  sm: ['血', 4, [240, 480, 960, 1920, 3840, 8000, 16200, 40000, 72000, 170000]],
  bj: ['暴', 5, CHANCES],
  kb: ['抗', 6, CHANCES],
  mz: ['准', 7, CHANCES],
  sb: ['闪', 8, CHANCES],
} as const;
/**
 * By book, from 0. The place in a pair is the family number in `affixId`, so swapping two codes
 * would change the ids of their affixes.
 */
const BOOK_FAMILIES = [
  ['bj', 'gj'],
  ['sm', 'ff'],
  ['sm', 'wf'],
  ['mz', 'gj'],
  ['sm', 'kb'],
  ['sm', 'sb'],
] as const;

const pagesWorth = fieldsNamed('presstype', 'pressid', 'pressnum');

/** A book has two families of affixes; books and families count from 0. */
export const affixId = (book: number, family: number, lv: number) => 100000 * family + 23100 + 100 * book + lv;

function affixFamily(book: number, code: keyof typeof FAMILIES, place: number): AffixRow[] {
  const [word, type, amounts] = FAMILIES[code];
  // An affix's level is its index plus 1. For book 2, place 1, level 3 the id is 100000 + 23100 +
  // 200 + 3 = 123303. Quality goes up with every second level: 1 at level 1, 2 at levels 2 and 3,
  // 6 at level 10. The pages it is worth double with each level, from 1 to 512.
  return amounts.map((amount, index) => ({
    id: affixId(book, place, index + 1),
    book: 1001 + book,
    lv: index + 1,
    name: `${at(HEAVENLY_BOOKS, book).slice(0, 2)}·${word}lv${index + 1}`,
    quality: Math.ceil(index / 2) + 1,
    icon: `1.3/yinzhang0${book + 1}_${code}${index + 1}.png`,
    describe: `阵容${statisticName(type)}属性+${amountText(statisticOfType(type), amount)}`,
    attributetype: [type, -1],
    attributenum: [amount, -1],
    ...pagesWorth(item(bookPage(book), 2 ** index)),
  }));
}

/** Saves name the one that a player is at by its place, so a new one goes to the end. */
const TREASURES: [name: string, picture: string, perStar: Gains, basecost: number][] = [
  ['霸王牛角', '16', [106, 13, 6, 99], 125],
  ['魔幻兽角', '19', [142, 15, 7, 119], 125],
  ['王灵珊瑚', '03', [168, 19, 9, 149], 250],
  ['太玄印', '04', [191, 23, 11, 179], 500],
  ['周书令符', '06', [239, 29, 14, 224], 750],
  ['玄天鼎', '08', [286, 35, 17, 268], 1000],
  ['摄门鼎', '07', [358, 44, 22, 336], 1250],
  ['武之魂', '09', [430, 53, 26, 403], 1625],
  ['武之灵', '10', [538, 67, 33, 504], 2250],
  ['太乙令牌', '11', [645, 80, 40, 605], 3250],
  ['远古遗骸', '18', [806, 100, 50, 756], 4500],
  ['天灵珠', '12', [968, 120, 60, 907], 6500],
  ['归元如意', '13', [1129, 141, 70, 1059], 9875],
  ['正阳珠', '14', [1254, 156, 78, 1175], 11875],
  ['传国玉玺', '05', [1392, 173, 86, 1304], 15750],
  ['龙魂之鳞', '15', [1545, 192, 96, 1448], 19750],
  ['龙息之魂', '01', [1715, 214, 106, 1607], 39625],
  ['凤凰羽毛', '17', [1903, 237, 118, 1784], 59500],
  ['和氏璧', '02', [2113, 263, 131, 1980], 99125],
  ['神明灵石', '20', [2345, 292, 145, 2198], 119000],
];

/** Each treasure starts where the one before it ends. */
function treasureRows() {
  // Carried from row to row, so the treasures must be worked through in order.
  let base = NOTHING;
  return TREASURES.map(([name, picture, perStar, basecost], index) => {
    // The first treasure has 2 levels, each further one a level more, up to 7 from the sixth on.
    const lvmax = Math.min(index + 2, 7);
    const row = {
      id: 100 + index,
      name,
      res: `zhenbao/zhenbao_${picture}.png`,
      lvmax,
      next: index + 1 < TREASURES.length ? 101 + index : -1,
      ...base,
      ...growth(perStar),
      basecost,
      growthcost: index < 2 ? 0 : Math.floor(basecost / 10),
    };
    // The values at full level: the first treasure has 2 levels of 106 attack, so the second
    // starts at 212, and the third at 212 + 3 * 142 = 638.
    base = {
      attack: row.attack + lvmax * row.attackup,
      pdefense: row.pdefense + lvmax * row.pdefenseup,
      sefense: row.sefense + lvmax * row.sefenseup,
      life: row.life + lvmax * row.lifeup,
    };
    return row;
  });
}

export const tables: TableWriters = {
  affixbook: () =>
    numbered(
      1001,
      HEAVENLY_BOOKS.map((name, index) => ({
        name,
        itemid: bookPage(index),
        alllv: 100,
        onelv: 10,
        basecost: 90,
        growthcost: 1190,
        ...NOTHING,
        ...growth(at(BOOK_GAINS, index)),
      })),
    ),
  // The number and the text both come from SEAL_BONUS, so they can't drift apart.
  affixseal: () => [
    {
      id: 1001,
      name: '玉玺',
      condition: 40,
      icno: '1.3/yuxi.png',
      next: -1,
      type: [1, -1],
      parameter1: [SEAL_BONUS, -1],
      describe: span(`全体阵容攻击属性增加${percent(SEAL_BONUS)}`, { color: '#f3eddb', size: 20, bold: true }) + BR,
    },
  ],
  // Place 1 takes book 1001, the same count that `affixFamily` uses for `book`.
  affixposition: () => range(1, 6).map((id) => ({ id, bookid: 1000 + id, unlock: [1, 10, 30, 60, 90] })),
  // Six books with two families of ten levels make 120 rows.
  affixdate: () =>
    BOOK_FAMILIES.flatMap((codes, book) => codes.flatMap((code, place) => affixFamily(book, code, place))),
  altardate: treasureRows,
};
