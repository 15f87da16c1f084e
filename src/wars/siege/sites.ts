/** The feet of the cities on the two maps, in the order of their tables. The paintings are made round them. */
export const SITES = {
  home: '934,192 1008,386 1039,583 945,742 639,236 371,298 187,408 232,593 392,716 824,467 734,664 442,532 640,467',
  realm: '1017,147 824,140 804,312 811,650 619,556 637,733 243,258 386,414 433,687 637,188 857,492 281,562 587,382',
};

/** The land round the n-th city of a map, in white, for its holder's colour to tint. */
export const landSkin = (map: keyof typeof SITES, index: number) => `gongcheng_${map}/${index}.png`;
