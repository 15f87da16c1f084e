/*
 * Mixes three tones, from light to dark, into gradient paints for the outlines of the icons. Call
 * these inside a drawing function, not once for several pictures.
 */
import { QUALITY, type Quality, type Tones } from '../base/palette';
import { lin } from '../base/svg';

// Materials beyond the common ones. Gradients belong to the picture being drawn, hence functions.

const lit = (tones: Tones) => lin(tones, [0.15, 0, 0.6, 1]);

export const verdigris = () => lit(['#B4EED4', '#3E9E86', '#145450']);
export const iron = () => lit(['#C4CCD6', '#76828F', '#363E4C']);
export const blackJade = () => lit(['#7CA89C', '#244440', '#0A1A1C']);
export const bloodJade = () => lit(['#FFC4B4', '#E02A3C', '#6A0618']);
export const whiteJade = () => lit(['#FFFFFF', '#DDF6EA', '#86C4B4']);
export const amber = () => lit(['#FFFBC8', '#FFD84A', '#D08A14']);
export const straw = () => lit(['#FBEBB0', '#D8B468', '#94702E']);
export const hemp = () => lit(['#DCD2BA', '#A89878', '#62543E']);
export const teal = () => lit(['#D8FFF4', '#3ECCC4', '#0E6E8A']);
export const rose = () => lit(['#FFE8F0', '#FF86B0', '#C02E6C']);

/**
 * The cast silences the type check, so a number that QUALITY has no entry for fails here, on
 * reading its ground.
 */
export const ofQuality = (quality: number) => lit(QUALITY[quality as Quality].ground);
