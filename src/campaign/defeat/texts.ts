/**
 * Holds the words the figure speaks in the package popup's bubble.
 */
export const TEXT_FAILPACKAGE_LAB_1 = '遇到了强敌？不妨试一试这个 ，对你会有帮助~';
