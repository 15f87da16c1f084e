/** Chinese input methods write letters, digits and signs in this width, too. */
const FULL_WIDTH = /[！-～]/g;
const FULL_WIDTH_OFFSET = '！'.charCodeAt(0) - '!'.charCodeAt(0);
const INVISIBLE = /\p{Default_Ignorable_Code_Point}/gu;

const narrow = (sign: string) => String.fromCharCode(sign.charCodeAt(0) - FULL_WIDTH_OFFSET);

/** What a player means by a name, a code or a number, however it was typed or pasted. */
export const meantBy = (typed: string) => typed.replace(FULL_WIDTH, narrow).replace(INVISIBLE, '').trim();
