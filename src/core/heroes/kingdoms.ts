/** Each kingdom has the upper hand over the one after it: 群, 吴, 蜀, 魏, and from there round again. */
export const KINGDOM_CYCLE = [4, 3, 2, 1, 4];
