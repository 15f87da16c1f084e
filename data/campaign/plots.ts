/** A speaker (a general's key, or one of the story's own figures) and the line; *stars* mark words that stand out. */
export type StoryLine = readonly [speaker: string, text: string];

/**
 * A scene bound to one stage. The stage table takes stage and leader from it, the scenario table
 * takes lines, and the kind added below joins the two again.
 */
interface Plot {
  /**
   * City id times ten plus the stage's number in that city: 1145 is stage 5 of city 114. The stage
   * table wants an exact match and takes the first, so a second scene with the same number would
   * never be attached to a stage.
   */
  stage: number;
  /** The general who must lead the enemy there, because he speaks. */
  leader?: string;
  /**
   * Spoken in this order. A speaker who is not one of the story's own figures is looked up as a
   * general's key. Stars must come in pairs, since the text after an odd one is styled as marked.
   */
  lines: StoryLine[];
}

/**
 * A scene's position decides its kind: the first gets 601, the third 603. One put in the middle
 * shifts all later kinds. The stage and scenario tables both read PLOTS and shift together, but a
 * kind kept anywhere else would not.
 */
const SCENES: Plot[] = [
  {
    stage: 1011,
    lines: [
      ['sprite', '前面就是*西郡*，有一伙乱兵拦住了去路。'],
      ['player', '正好拿他们练练手。全军，前进！'],
    ],
  },
  {
    stage: 1015,
    leader: 'qushuai',
    lines: [
      ['qushuai', '哪来的毛头小子，也敢打我的城？'],
      ['player', '城是百姓的，不是你的。'],
      ['sprite', '打败*守城大将*，这座城就归主公啦！'],
    ],
  },
  {
    stage: 1025,
    leader: 'panfeng',
    lines: [
      ['panfeng', '吾乃上将*潘凤*！大斧之下不斩无名之辈！'],
      ['player', '你……不是该去汜水关吗？'],
      ['panfeng', '不知为何，总觉得那边不太吉利。'],
    ],
  },
  {
    stage: 1035,
    leader: 'shanzei',
    lines: [
      ['zhangfei', '嘿！听说你小子连下两城，有两下子！'],
      ['player', '张将军过奖，改日请你喝酒。'],
      ['zhangfei', '这可是你说的！先打完这一仗！'],
    ],
  },
  {
    stage: 1045,
    leader: 'liru',
    lines: [
      ['liru', '远来是客，何不先饮了这杯酒？'],
      ['sprite', '主公别喝！酒在冒*绿烟*呢！'],
      ['player', '心意领了，还是战场上见吧。'],
    ],
  },
  {
    stage: 1055,
    leader: 'zhangbao',
    lines: [
      ['zhangbao', '地公将军在此，看我召来*天雷*！'],
      ['player', '大家散开，别站在树底下！'],
    ],
  },
  {
    stage: 1065,
    leader: 'huaxiong',
    lines: [
      ['huaxiong', '十八路诸侯都奈何不了我，就凭你？'],
      ['player', '来人，温一杯酒。'],
      ['huaxiong', '等等，这话我好像在哪儿听过……'],
    ],
  },
  {
    stage: 1075,
    lines: [
      ['liubei', '凉州百姓都在传颂将军的仁义。'],
      ['player', '我只想让他们过几天安稳日子。'],
      ['liubei', '有此一念，天下便有望了。'],
    ],
  },
  {
    stage: 1085,
    leader: 'machao',
    lines: [
      ['machao', '想过西凉，先问问我手中这杆枪！'],
      ['player', '久闻*锦马超*大名，请赐教！'],
    ],
  },
  {
    stage: 1095,
    leader: 'dongzhuo',
    lines: [
      ['dongzhuo', '凉州是老夫起家之地，你好大的胆子！'],
      ['player', '火烧洛阳的账，今天一起算。'],
      ['sprite', '赢下这一战，整个*凉州*就平定了！'],
    ],
  },
  {
    stage: 1105,
    lines: [
      ['sprite', '进入*并州*了，这里的敌人强了不少。'],
      ['player', '打不过就回去练兵，不丢人。'],
    ],
  },
  {
    stage: 1145,
    leader: 'zhangliao',
    lines: [
      ['zhangliao', '雁门是我的故乡，一步也不会让。'],
      ['player', '将军这样的人，我更想请来做朋友。'],
      ['zhangliao', '那就先胜过我。'],
    ],
  },
  {
    stage: 1155,
    leader: 'lvbu',
    lines: [
      ['lvbu', '虎牢关前从天上掉下来的，就是你？'],
      ['player', '上回没站稳，这回可不一样。'],
      ['lvbu', '有趣。接我一戟！'],
    ],
  },
  {
    stage: 1195,
    leader: 'zhangjiao',
    lines: [
      ['zhangjiao', '你不属于这个时代，为何逆天而行？'],
      ['player', '既然来了，总得做点什么。'],
    ],
  },
  {
    stage: 1285,
    leader: 'yuanshao',
    lines: [
      ['yuanshao', '我有雄兵七十万，你拿什么来比？'],
      ['player', '我有六个人，个个都听劝。'],
      ['yuanshao', '放箭！给我放箭！'],
    ],
  },
  {
    stage: 1295,
    lines: [
      ['brothers', '涿郡桃花又开了，当年我们便是在此结义。'],
      ['player', '等天下太平，我也来讨一杯酒喝。'],
    ],
  },
  {
    stage: 1325,
    lines: [
      ['sprite', '再往北就是塞外了，主公记得添衣。'],
      ['player', '天下还大得很，继续前进！'],
    ],
  },
];

/** The dialogues played before stage fights; `kind` is their type in the scenario table. */
export const PLOTS = SCENES.map((scene, index) => ({ kind: 601 + index, ...scene }));
